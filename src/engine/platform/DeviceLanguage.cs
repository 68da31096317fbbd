namespace Engine;

/// The language that the player's computer speaks. The names are shown and compared as they stand.
public enum DeviceLanguage { English, Korean, Spanish, Portuguese, Russian, Japanese, Thai, Chinese, Other }
