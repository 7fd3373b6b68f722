using Tactorix.Config.Pve;
using Tactorix.Match.Pve;
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Battle.Screens.Campaign;

/// <summary>A button that starts a level of the campaign.</summary>
public sealed class PlayPveElement : SceneNode
{
    private static readonly PveMatchLauncher _matchLauncher = new();

    // From the blueprint.
    private CanvasText _levelName = null!;
    private CNVSButtonListener _button = null!;

    private ILevelData _levelData = null!; // set by Init

    public void Init(ILevelData level)
    {
        _levelData = level;
        _levelName.Text = level.Uid;
    }

    /// <summary>Disables the button until the match has a result.</summary>
    public void OnStartLevel()
    {
        _button.SetInteractable(false);
        _matchLauncher.StartPveMatch(new(_levelData, rewardId: "")).Done(_ =>
        {
            if (_button != null)
                _button.SetInteractable(true);
        });
    }

    protected override void OnCreated() => ButtonEventListener.SetFunctionToButton(_button, OnStartLevel);
}
