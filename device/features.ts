/** The device's features; each module registers its plug-ins and sheet sections while it loads. */
export {};
