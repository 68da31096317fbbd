namespace Game;

// How a table is shown for editing.
public enum EFactoryViewMode { ItemFoldOut, ExcelType }
