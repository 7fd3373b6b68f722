using Tactorix.Battle.Simulation.Board;
using Tactorix.Config.Texts;
using Tactorix.Match;
using Tactorix.Ui.Effects.Texts;

namespace Tactorix.Battle.Simulation.Autofill;

/// <summary>
/// Places the local player's best army on copies of board and hand. The owner sends the result to the match server.
/// </summary>
public sealed class BestUnitsHandler(
    IPlayerParticipantController serverPlayerParticipantController, IParticipant serverParticipant, IModeDataProvider modeDataProvider,
    IReadOnlyList<string> findingBestCombinationMethods)
{
    private const int ArmiesPerFrame = 150; // one or two milliseconds; not a time, because scripted games must repeat themselves

    private readonly MonsterPlaceDecider _placeDecider = new();
    private readonly BestArmyFinder _finder = new(serverParticipant, modeDataProvider, findingBestCombinationMethods);
    private bool _shouldHighlight;

    /// <summary>The board after a fill.</summary>
    public Dictionary<BattlePosition, IHandMonster> CurrentArmy { get; private set; } = [];

    /// <summary>The hand after a fill.</summary>
    public Dictionary<int, IHandMonster> CurrentHand { get; private set; } = [];

    /// <summary>Board and hand before the fill, in the match server's format.</summary>
    public Dictionary<string, int> OriginDesk { get; private set; } = [];

    public Dictionary<string, int> OriginHand { get; private set; } = [];

    /// <summary>
    /// Fills free places from the hand. When the player asked for it, weaker monsters on the board first make room for
    /// stronger ones, and <paramref name="addToQuestAction"/> is called for each monster placed on the board.
    /// </summary>
    public void AutoFillField(bool isButtonPressed, Action<IHandMonster>? addToQuestAction)
    {
        CopyBoardAndHand();
        var copies = HoldBackCopies();
        OriginDesk = serverPlayerParticipantController.ConvertArmyToServerUpdate(CurrentArmy);
        OriginHand = serverPlayerParticipantController.ConvertHandToServerUpdate(CurrentHand);
        var tellQuests = isButtonPressed ? addToQuestAction : null;
        if (isButtonPressed)
            SwapMonstersViaMight(tellQuests);
        FillFreePlaces(tellQuests);
        ReturnCopies(copies);
    }

    /// <summary>
    /// Whether the button would change the board: there is a stronger army, or a free place for somebody in the hand. Null while the
    /// search for such an army needs further frames.
    /// </summary>
    public bool? ShouldUpdateHighlight()
    {
        CopyBoardAndHand();
        HoldBackCopies();
        if (CurrentHand.Count > 0 && CurrentArmy.Count < serverParticipant.CurrentSlotsCount)
            return true;
        if (!_finder.Search(CurrentArmy.Values.Concat(CurrentHand.Values), serverParticipant.CurrentSlotsCount, ArmiesPerFrame))
            return null;
        SwapMonsters(updateMonstersOnField: false, null);
        return _shouldHighlight;
    }

    /// <summary>Searches for a stronger army, and places it or only remembers that there is one.</summary>
    public void SwapMonsters(bool updateMonstersOnField, Action<IHandMonster>? addToQuestAction)
    {
        _shouldHighlight = false;
        var (army, might) = _finder.GetBestMonstersFromArmyAndHand(
            CurrentArmy.Values.Concat(CurrentHand.Values), serverParticipant.CurrentSlotsCount);
        if (might <= serverParticipant.GetArmyMight())
            return;
        if (updateMonstersOnField)
            Place(army, addToQuestAction);
        else
            _shouldHighlight = true;
    }

    private void CopyBoardAndHand()
    {
        CurrentArmy = new(serverParticipant.GetArmy());
        CurrentHand = new(serverParticipant.GetHand());
    }

    private void SwapMonstersViaMight(Action<IHandMonster>? tellQuests)
    {
        if (serverParticipant.GetHand().Count > 0)
            SwapMonsters(updateMonstersOnField: true, tellQuests);
        else
            Locator.GetService<IFlyTexts>()?.MakeFlyingText(Localization.Localize("#army_in_hand_is_empty"));
    }

    // Copies of monsters on the board are kept in the hand for merging.
    private Dictionary<int, IHandMonster> HoldBackCopies()
    {
        var onBoard = CurrentArmy.Values.Select(monster => monster.MonsterIdGrade).ToHashSet();
        var copies = CurrentHand.Where(entry => onBoard.Contains(entry.Value.MonsterIdGrade)).ToDictionary();
        foreach (var place in copies.Keys)
            CurrentHand.Remove(place);
        return copies;
    }

    private void ReturnCopies(Dictionary<int, IHandMonster> copies)
    {
        var displaced = copies.Where(entry => !CurrentHand.TryAdd(entry.Key, entry.Value)).ToList();
        foreach (var (_, monster) in displaced)
            CurrentHand.Add(Enumerable.Range(0, modeDataProvider.HandSize).Last(place => !CurrentHand.ContainsKey(place)), monster);
    }

    private void FillFreePlaces(Action<IHandMonster>? tellQuests)
    {
        while (CurrentArmy.Count < serverParticipant.CurrentSlotsCount && _placeDecider.GetBestMonsterToPlace(CurrentHand) is { } monster)
        {
            var cell = _placeDecider.GetPlaceForMonster(monster, CurrentArmy);
            if (!cell.isValid)
                return;
            CurrentArmy.Add(cell, monster);
            CurrentHand.Remove(PlaceInHand(monster));
            tellQuests?.Invoke(monster);
        }
    }

    // Each new monster swaps places with the weakest board monster that is not part of the army.
    private void Place(IReadOnlyList<IHandMonster> army, Action<IHandMonster>? tellQuests)
    {
        var leaving = new Queue<KeyValuePair<BattlePosition, IHandMonster>>(
            CurrentArmy.Where(entry => !army.Contains(entry.Value)).OrderBy(entry => entry.Value.GetBattleMight()));
        foreach (var monster in army)
        {
            if (CurrentArmy.ContainsValue(monster))
                continue;
            var place = PlaceInHand(monster);
            CurrentHand.Remove(place);
            if (leaving.TryDequeue(out var weakest))
            {
                CurrentHand.Add(place, weakest.Value);
                CurrentArmy[weakest.Key] = monster;
            }
            else
                CurrentArmy.Add(_placeDecider.GetPlaceForMonster(monster, CurrentArmy), monster);
            tellQuests?.Invoke(monster);
        }
    }

    private int PlaceInHand(IHandMonster monster) => CurrentHand.First(entry => ReferenceEquals(entry.Value, monster)).Key;
}
