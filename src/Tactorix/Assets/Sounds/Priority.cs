namespace Tactorix.Assets.Sounds;

/// <summary>Whether a sound may interrupt another one if all speakers are in use.</summary>
public enum Priority
{
    Normal,
    High,
}
