namespace Tactorix.Match.Participants;

/// <summary>How late some opponents' changes are shown, in seconds: the resource "Presets/ParticipantVisualSettings".</summary>
public sealed class ParticipantVisualDataSettings : SettingsAsset
{
    public float minWaitPrepare;
    public float maxWaitPrepare;
    public float minWaitBattle;
    public float maxWaitBattle;
}
