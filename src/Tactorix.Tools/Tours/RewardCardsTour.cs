/*
 * Builds sheets of reward cells, one for each of four cell blueprints, and pictures them outside
 * any real screen. Kinds is the source: Rewards turns it into rewards, Shown appends hidden copies
 * of the random ones, and Pick selects from Shown by position. Walk gives each sheet its cell
 * type, spacing and a fill action, and Sheet does the rest for both UI toolkits, then destroys
 * what it built before the next one starts.
 */
using System.Numerics;
using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Economy.Rewards.Pictures;
using Tactorix.Ui.Framework.Windows;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Tools.Tours;

/// <summary>Every kind of reward in each of the cells that screens are built from.</summary>
internal sealed class RewardCardsTour : Tour, IBlueprintNameProvider
{
    private static readonly Color Felt = new(0.29f, 0.19f, 0.47f, 1);

    /// <summary>
    /// Each entry is type, id and count, split at blanks, so an id can't contain one. Pick refers
    /// to positions, so insert nothing in the middle without adjusting its callers.
    /// </summary>
    private static readonly string[] Kinds =
    [
        "resource gold 1200", "resource gems 40", "resource coupons 8", "resource lucky_coin 3", "item scroll_special 2",
        "quest_points daily 20", "battle_pass points 15", "rank exp 120", "chest first_match 2", "avatar grumbolt 1",
        "avatar nod 1", "arena quay 1", "arena midnight 1", "monster 1 12", "monster from:all;rarity:legendary 5",
        "monster from:locked;rarity:rare 18", "equip actual_grade:3 3", "equip rarity:epic;inner_id:4 1",
        "magic_equip forkley_fork_rare_2_m 1", "magic_equip forkley_fork_legendary_5_m 1",
    ];

    /// <summary>
    /// Creates the rewards anew at each read, so a random one may be drawn differently each time.
    /// </summary>
    private static List<IReward> Rewards =>
        [.. Kinds.Select(kind => kind.Split(' ')).Select(words => RewardFactory.CreateReward(words[0], words[1], words[2]))];

    /// <summary>Random ones once as they were drawn, and once unknown.</summary>
    private static List<(IReward Reward, bool IsHidden)> Shown =>
    [
        .. Rewards.Select(reward => (reward, false)),
        .. Rewards.Where(reward => reward is { RewardType: not RewardType.chest } && reward.IsRandomReward())
            .Select(reward => (reward, true)),
    ];

    /// <summary>
    /// Serves the lot cells by a direct call and the picture cells as the provider passed to
    /// Initialize.
    /// </summary>
    public string GetName(IReward reward) => reward.ResourceType == ResourceType.gems ? "Gem_2" : "Gold_3";

    protected override void Walk()
    {
        Game.Grant("monster", "1", 3);
        Sheet<RewardVisualContainer>("RewardCell", Shown, perRow: 8, new(185, 205), (cell, shown) =>
            cell.Init(
                shown.Reward,
                VisualOptions.ShowInfo | VisualOptions.GetMonsterFromCollection | (shown.IsHidden ? VisualOptions.ForceRandomView : 0)));
        Sheet<RewardItemVisualWdgt>("RewardCellWdgt", Shown, perRow: 6, new(136, 148), (cell, shown) =>
            cell.Init(
                shown.Reward,
                shown.IsHidden ? RewardItemVisualWdgt.VisualOptions.ForceRandomView : RewardItemVisualWdgt.VisualOptions.ShowInfo));
        Sheet<RewardVisualContainerLot>(
            "RewardCellLot", Pick(0, 1, 4, 9, 10, 12, 13, 14, 15, 16, 18, 21), perRow: 6, new(255, 380), (cell, shown) =>
                cell.Init(
                    shown.Reward, shown.Reward is ResourceReward ? GetName(shown.Reward) : "",
                    shown.IsHidden ? VisualOptions.ForceRandomView : 0));
        Sheet<RewardVisualWdgt>(
            "RewardPictureWdgt", Pick(0, 1, 4, 8, 10, 12, 13, 14, 16, 18), perRow: 5,
            new(170, 250), (cell, shown) => cell.Initialize(shown.Reward, this));
    }

    /// <summary>
    /// Indices 0 to 19 are the entries of Kinds, and from 20 on come the hidden random ones, so 21
    /// is the second of those. An index past the end is ignored without an error.
    /// </summary>
    private static List<(IReward Reward, bool IsHidden)> Pick(params int[] indices) => [.. Shown.Where((_, i) => indices.Contains(i))];

    private void Sheet<T>(
        string blueprint, List<(IReward Reward, bool IsHidden)> rewards,
        int perRow, Vector2 step, Action<T, (IReward Reward, bool IsHidden)> fill)
        where T : SceneNode
    {
        var template = Resources.Load<T>("Blueprints/Rewards/" + blueprint)!;
        // The template's transform tells its toolkit, which decides the folder, the parent and how
        // the sheet is raised above the rest.
        var isCanvas = template.Transform is RectTransform;
        var folder = isCanvas ? "Blueprints/CanvasElements/" : "Blueprints/UIElements/";
        var sheet = Blueprint.Clone(
            Resources.Load<SceneItem>(folder + "Screen")!,
            isCanvas ? WindowManager.instance.cnvsRoot : WindowManager.instance.Transform, keepWorld: false);
        if (isCanvas)
        {
            // Without the override, a nested canvas would ignore its own sorting order.
            sheet.Get<Canvas>()!.OverrideSorting = true;
            sheet.Get<Canvas>()!.SortingOrder = 900;
        }
        else
            sheet.Get<Panel>()!.Depth = 900;
        var ground = Blueprint.Clone(Resources.Load<SceneItem>(folder + "Dim")!, sheet.Transform, keepWorld: false);
        // The ground has the image of one toolkit only; the line for the other does nothing.
        ground.Get<CanvasImage>().Live()?.Color = Felt;
        ground.Get<SpriteWidget>().Live()?.Color = Felt;
        // The index of the last row, not the number of rows: 12 rewards at 6 per row give 11 / 6 =
        // 1.
        var rows = (rewards.Count - 1) / perRow;
        for (var i = 0; i < rewards.Count; i++)
        {
            var cell = Blueprint.Clone(template, sheet.Transform, keepWorld: false);
            MyUtil.SetLayerRecursively(cell.Owner, sheet.Layer);
            // Centres the grid on the sheet. With 8 per row and a step of 185, x runs from -647.5
            // to 647.5. The division by perRow must stay a whole-number one, as it gives the row.
            cell.Transform.LocalPosition = new((i % perRow - (perRow - 1) / 2f) * step.X, (rows / 2f - i / perRow) * step.Y, 0);
            fill(cell, rewards[i]);
        }
        // Repeated after the loop because filling a cell may have added children on another layer.
        MyUtil.SetLayerRecursively(sheet, sheet.Layer);
        Game.Rest(2);
        Look(window: blueprint);
        ReadHints(blueprint, sheet.Transform);
        SceneObject.Destroy(sheet);
        Game.Rest();
    }
}
