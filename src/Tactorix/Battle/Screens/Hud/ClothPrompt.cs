using Tactorix.Battle.View.Gestures;
using Tactorix.Match;

namespace Tactorix.Battle.Screens.Hud;

/// <summary>Lies on the opponent's empty half and says what is missing while the player would go into the fight with places free.</summary>
public sealed class ClothPrompt : SceneNode
{
    // From the blueprint.
    public SceneItem buyPrompt = null!;
    public SceneItem placePrompt = null!;

    private IParticipant? _player;
    private ITurnController? _turnController;
    private Func<bool>? _isHalfEmpty;

    /// <param name="isHalfEmpty">Whether nobody is shown on the opponent's half.</param>
    public void Init(IParticipant player, ITurnController turnController, Func<bool> isHalfEmpty) =>
        (_player, _turnController, _isHalfEmpty) = (player, turnController, isHalfEmpty);

    protected override void OnLateFrame()
    {
        var hasRoom = _turnController?.GetCurrentPhase()?.PhaseType == PhaseType.Prepare && _isHalfEmpty!() && _player!.GetArmy().Count < _player.CurrentSlotsCount;
        placePrompt.SetActive(hasRoom && _player!.GetHand().Count > 0 && !MonsterActionListener.IsCarrying);
        buyPrompt.SetActive(hasRoom && _player!.GetHand().Count == 0 && _player.GetCoins() > 0 && !MonsterActionListener.IsCarrying);
    }
}
