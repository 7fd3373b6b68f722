using Tactorix.Config.Texts;

namespace Tactorix.Meta.Tutorial.Dialogs;

/// <summary>Where lessons appear on the screen: bubbles, hands and frames.</summary>
public sealed class DialogRoot : SceneNode
{
    public IDialogSystem? DialogSystem { get; private set; }

    /// <summary>Creates a new system at each start of the game, because dialogs of the last one would never end.</summary>
    public IDialogSystem InitializeDialogSystem()
    {
        var speakers = new List<AnimatedDialogElementWrapper>();
        GetAllInChildren(speakers, inactive: true);
        speakers.ForEach(speaker => Destroy(speaker.Owner));
        DialogSystem = new DialogSystem(new DialogElementFabric(new DialogLocalization(new ConfigLocalizationService()), Transform));
        Locator.Register(DialogSystem);
        return DialogSystem;
    }
}
