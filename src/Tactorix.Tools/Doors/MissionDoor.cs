/*
 * Registers a MissionOffice as the mission server, opens the mission window on it, and hooks Offer
 * to the start element's slot event. The server has to be registered before the window is shown,
 * so that its questions reach the office. Each chosen slot rebuilds the list from Candidates, and
 * a click on a cell puts that monster into the slot.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Quests.Missions;
using Tactorix.Meta.Quests.Missions.Screens;
using Tactorix.Net;
using Tactorix.Player.Army;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Portraits;

namespace Tactorix.Tools.Doors;

/// <summary>
/// Opens the missions in the running game, with a server in memory. It adds a list of friends to choose from, which the game lacks.
/// </summary>
internal static class MissionDoor
{
    private const int PerLine = 5, Cell = 116;

    public static MissionOffice Open()
    {
        DoorTables.Load();
        var office = new MissionOffice();
        Locator.Register<IMissionServer>(office);
        MissionWindow.ShowMissions();
        var start = MissionWindow.instance.GetInChildren<MissionStartElement>(inactive: true)!;
        start.OnMonsterSelect += slot => Offer(start, slot);
        return office;
    }

    /// <summary>Those at home, the fitting ones first.</summary>
    public static List<MonsterData> Candidates(MissionStartElement start, MissionStartSlot slot) =>
        [.. UserArmyModule.instance.GetMonstersForShowInMeta().Where(monster =>
            monster.Unlocked && !MissionModule.instance.IsOnMission(monster.monsterId) && !start.Monsters.Contains(monster.monsterId))
            .OrderByDescending(monster => slot.missionConditions.Count(condition => condition.MonsterFits(monster)))];

    private static void Offer(MissionStartElement start, MissionStartSlot slot)
    {
        var list = start.MonsterSliderContainer.Transform.Child("List")!;
        // Removed at once, so that cells offered for the previous slot do not mix with the new
        // ones.
        list.RemoveChilds(immediate: true);
        foreach (var (i, monster) in Candidates(start, slot).Take(PerLine * 3).Index())
        {
            var cell = list.Owner.AddChild(Resources.Load<SceneItem>("Blueprints/DevTools/FriendCell")!).Transform;
            cell.LocalPosition = new((i % PerLine - PerLine / 2) * Cell, 110 - i / PerLine * Cell, 0);
            MonsterPortraitsLoaderWDGT.Instance!.GetPortrait(monster.GetPortraitSprite())!
                .ApplyToSprite(cell.Child("Face")!.Get<SpriteWidget>()!);
            // Shown only if all conditions are met, also when the slot has none. The sorting
            // counts single conditions, so partly fitting monsters come next, without the mark.
            cell.Child("Fits")!.Owner.SetActive(slot.missionConditions.TrueForAll(condition => condition.MonsterFits(monster)));
            ButtonEventListener.AddFunctionToButton(cell.Owner, () =>
            {
                slot.Init(monster);
                start.MonsterSliderContainer.SetActive(false);
            });
        }
    }
}
