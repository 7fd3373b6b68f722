/*
 * Sends notices, coins, experience, a reward card and trails across the screen and checks how each
 * of them ends. Finished flights add words to _told and later checks read that list, so the steps
 * depend on their order. Texts counts the notices below the GUI root, which shows whether a new
 * one replaces the old.
 */
using System.Numerics;
using Tactorix.Battle.View;
using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Ui.Effects.Flights;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Effects.Trails;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Tools.Gallery.Windows;

/// <summary>What flies over the screens: notices, winnings and trails.</summary>
public sealed class Flights : GalleryScene
{
    private readonly List<string> _told = [];

    protected override void Build()
    {
        Stage.OpenInterface();
        BattleViewServices.Register();
        var over = Initializer.GetUIRoot(LayerName.GUI);
        Step("a notice", () => FlyText.MakeFlyingText(over, new(-200, 0, 0), "Not enough crumbs", Vector3.One), 0.6f);
        Step(
            "the next one",
            () => FlyText.MakeFlyingText(over, new(200, 0, 0), "This cupboard is locked", Vector3.One, iconName: "icon_lock"), 0.6f);
        // Two notices have been made below the same root, so a count of 1 means that the second
        // has pushed out the first.
        Check("takes its place", () => Texts(over) == 1);
        Step("after a while", () => { }, 1.6f);
        Check("it has gone", () => Texts(over) == 0 && !FlyText.IsActive);
        // The callback for the whole flight is passed before the one for the first piece, so the
        // words come in the reverse of the argument order: "first all".
        Step("coins", () => ResourceFlyController.ShowEffect(
            ResourceType.gold, ResourceFlyController.GetPartsCount(800), new(0, -150, 0),
            new(420, 280, 0), "gold", () => _told.Add("all"), () => _told.Add("first")), 0.6f);
        Step("on their way", () => { }, 0.8f);
        Check("tell of the first and of the last", () => string.Join(' ', _told) == "first all");
        Step("experience", () => ResourceFlyController.ShowEffectForExp(5, new(0, -100, 0), new(-420, 280, 0)), 0.55f);
        RewardFlyEffect card = null!;
        Step("one reward", () => card = RewardFlyEffect.ShowRewardEffect(
            new ResourceReward("gems", new FixedQuantity(250)), new(-300, -150, 0), new(420, 280, 0)), 0.8f);
        Step("flies on", () => { }, 1);
        Check("and is gone", () => card == null);
        Step("trails", () => new TrailAnimation("session_coins", 3).Animate(
            [new(-300, -200, 0), new(0, -240, 0), new(300, -200, 0)], new(0, 250, 0),
            WindowManager.instance.cnvsRoot).Done(() => _told.Add("trails")), 0.35f);
        Step("arrive", () => { }, 0.6f);
        // Reads only the last word, as the list still holds the two from the coins.
        Check("and tell", () => _told[^1] == "trails");
    }

    private static int Texts(SceneNode parent)
    {
        var texts = new List<FlyText>();
        parent.Owner.GetAllInChildren(texts, inactive: false);
        return texts.Count;
    }
}
