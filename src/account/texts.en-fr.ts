/** English and French of the account's overlays. */
export const ACCOUNT_TEXTS: [spanish: string, english: string, french: string][] = [
  ["Aceptar", "Accept", "Accepter"],
  ["Cancelar", "Cancel", "Annuler"],
  ["Cerrar", "Close", "Fermer"],
];
