using Tactorix.Match;

namespace Tactorix.Battle.View.Board;

// What the player does on the board, and the hints that tell him what he could do.
public sealed partial class BattlefieldVisual
{
    private static IBattleFieldBehaviour? _battleFieldBehaviour; // one board at a time listens to the player

    /// <summary>Makes what turns the player's touches into moves.</summary>
    public static Func<IBattleFieldBehaviour>? MakeBehaviour { get; set; }

    public void SetUnitDragLocked(bool locked)
    {
        if (_battleFieldBehaviour is { } input)
            input.LockDrag = locked;
    }

    private static void DropInput()
    {
        _battleFieldBehaviour?.Unregister();
        _battleFieldBehaviour = null;
    }

    private void BeginInput(IParticipantsContainer participants)
    {
        _battleFieldBehaviour = MakeBehaviour?.Invoke();
        _battleFieldBehaviour?.Init(GetPictures, _fieldController, _turnController!, Hand, participants, _modeDataProvider, this);
    }

    // TODO: show where a purchase would merge, once those hints exist.
    private void UpdateEffects()
    {
    }
}
