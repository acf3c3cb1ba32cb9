/** Which names a trainer may have. */
export const isTrainerName = (name: string): boolean => /^[A-Za-z0-9_ ÁÉÍÓÚáéíóúÑñÜü]{3,16}$/.test(name.trim());
