namespace Tactorix.Meta.Equipment;

/// <summary>The items that a player can hold many of.</summary>
public interface IConsumables
{
    /// <summary>Null for an unknown id.</summary>
    IConsumablePictures? Find(string id);
}

public interface IConsumablePictures
{
    string spriteName { get; }
    string backgroundSpriteName { get; }
}
