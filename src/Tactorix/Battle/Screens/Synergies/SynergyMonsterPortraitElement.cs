/*
 * Shows one monster of a synergy for the tooltip and remembers whether the chosen side has it on
 * the board or in the hand. Init looks this up once and stores it, so the flags, and the order
 * that CompareTo derives from them, stay as they were until the next Init.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Match;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.Portraits;

namespace Tactorix.Battle.Screens.Synergies;

/// <summary>A monster of a synergy, and whether it is in the army.</summary>
public sealed class SynergyMonsterPortraitElement : SceneNode, IComparable<SynergyMonsterPortraitElement>
{
    // From the blueprint.
    private SpriteWidget monsterIcon = null!;
    private SpriteWidget frame = null!;
    private SceneItem onFieldIcon = null!;
    private SceneItem fade = null!;

    private int monsterId;
    private int _rarityInt;
    private bool _isOnField;
    private bool _isInHand;

    public void Init(IBattleController battleController, MonsterData data, ArmySide hintModelArmySide)
    {
        var portrait = MonsterPortraitsLoaderWDGT.Instance.Live()?.GetPortrait(data.GetPortraitSprite());
        // Without a portrait the whole element is hidden, and the fields below keep their earlier
        // values.
        Owner.SetActive(portrait != null);
        if (portrait == null)
            return;
        portrait.ApplyToSprite(monsterIcon);
        monsterId = data.monsterId;
        _rarityInt = (int)data.rarity;
        // Needs a running match, as the result is used without a check.
        var match = battleController.GetCurrentMatch()!;
        // The left side is the local player; any other value means the current opponent.
        var participant = hintModelArmySide == ArmySide.Left
            ? match.GetParticipants().GetLocalParticipantController()
            : match.GetTurnController().GetCurrentOpponent();
        // Without a participant both flags are false, and the monster is shown faded.
        _isOnField = participant?.IsMonsterOnField(monsterId) == true;
        _isInHand = participant?.IsMonsterInHand(monsterId) == true;
        onFieldIcon.SetActive(_isOnField);
        // Faded only if the monster is neither on the board nor in the hand.
        fade.SetActive(!_isOnField && !_isInHand);
        frame.Color = RarityColorsController.Instance.Live()?.GetMonsterColor(data.rarity) ?? Color.White;
    }

    public bool IsInHand() => _isInHand;

    public bool IsOnField() => _isOnField;

    /// <summary>Name of the sprite.</summary>
    public string GetImage() => monsterIcon.SpriteName;

    public int GetMonsterId() => monsterId;

    /// <summary>Sorts ascending for the tooltip, which shows the last monster first: on the board, in the hand, then by rarity.</summary>
    public int CompareTo(SynergyMonsterPortraitElement? other) => other == null
        ? 1
        : (_isOnField, _isInHand, other._rarityInt, monsterId).CompareTo((other._isOnField, other._isInHand, _rarityInt, other.monsterId));
}
