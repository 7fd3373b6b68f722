namespace Tactorix.Ui.Framework.Portraits;

// Each gives null while its collection is missing.

/// <summary>Monsters and avatars in canvases.</summary>
public static class MonsterPortraitsLoader
{
    public static PortraitCollection? Instance => Resources.Load<PortraitCollection>("MonsterPortraitCollection");
}

/// <summary>Monsters, avatars and warlords in widgets.</summary>
public static class MonsterPortraitsLoaderWDGT
{
    public static PortraitCollectionWDGT? Instance => Resources.Load<PortraitCollectionWDGT>("MonsterPortraitCollectionWDGT");
}

/// <summary>Arenas in canvases.</summary>
public static class FieldPortraitsLoader
{
    public static PortraitCollection? Instance => Resources.Load<PortraitCollection>("FieldPortraitCollection");
}

/// <summary>Arenas in widgets.</summary>
public static class FieldPortraitsLoaderWDGT
{
    public static PortraitCollectionWDGT? Instance => Resources.Load<PortraitCollectionWDGT>("FieldPortraitCollectionWDGT");
}

/// <summary>Warlords on the map of the campaign.</summary>
public static class JourneyWarlordPortraitsLoader
{
    public static PortraitCollection? Instance => Resources.Load<PortraitCollection>("JourneyWarlordPortraitCollection");
}
