namespace Tactorix.Assets.Sounds;

/// <summary>Whether a sound may take the place of another, when all places are taken.</summary>
public enum Priority
{
    Normal,
    High,
}
