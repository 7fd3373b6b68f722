/*
 * Stages a whole fight between two small armies. Show reads seed, arena and left army from the
 * name, lets Begin load tables, texts and services once, and chains the steps: show the field,
 * wait, fight, then the closing animations in End. Stop undoes what belongs to one fight when the
 * stage is cleared, while the things from Begin stay for the next.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View;
using Tactorix.Config.Texts;
using Tactorix.Startup;
using Tactorix.Tools.Fights;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Tools.Previews;

/// <summary>A real fight as players see it.</summary>
internal sealed class BattlePreview : IPreviewKind
{
    private const string Left = "radlin:2@3,3 quilthorn:3@3,1 panhandle:2@3,2 petalia:2@1,0 needlecap:1@0,2 toastwing:2@2,1";
    private const string Right = "radlin:1@3,1 forkley:2@3,2 quilthorn:1@2,3 brewster:2@1,0 needlecap:2@1,3 panhandle:1@3,0";
    private const float Preparation = 1.5f;

    public (string, string) Help =>
        ("battle", "a real fight; battle/3/quay/toastwing,12 another: seed, arena, who stands left; --frames 600 shows its tenth second");

    public bool Show(string name, Stage stage)
    {
        if (name.Split('/') is not ["battle", .. var words])
            return false;
        // Friends fill rows of four from row 3 down: the first stands at 3,0, the fifth at 2,0.
        // Sixteen fit before the row turns negative.
        var left = words.Length > 2 ? string.Join(' ', words[2].Split(',').Select((friend, i) => $"{friend}:2@{3 - i / 4},{i % 4}")) : Left;
        Begin();
        // Without a seed in the name it is 7; a word that is no number throws.
        var fight = new ShownFight(
            ShownFight.Player("brockwyn", Army.Parse(left, ArmySide.Left)),
            ShownFight.Player("thimblewick", Army.Parse(Right, ArmySide.Right)), words.Length > 0 ? int.Parse(words[0]) : 7);
        fight.Show(words.Length > 1 ? words[1] : "lawn")
            .Done(() => Initializer.WaitForSeconds(Preparation, () => fight.Fight().Done(_ => End(fight.Board!))));
        stage.OnClear = () => Stop(fight);
        stage.Fits = false;
        // At sixty frames a second this shows the fifth second.
        stage.Frames = 300;
        return true;
    }

    /// <summary>
    /// Each animation starts when the one before it is done.
    /// </summary>
    private static void End(IBattlefieldVisual board) => board.AnimateBattleEnded()
        .Then(() => board.AnimateWarlordDamaged(matchHasEnded: false))
        .Then(board.AnimateSpeech);

    private static void Stop(ShownFight fight)
    {
        // First of all, so that a fight still waiting for its start cannot begin on a cleared
        // field. The board is null if the stage is cleared before the field is there.
        Initializer.StopAllDelayedProcedures();
        if (fight.Board != null)
            fight.Field.ClearBattlefield();
        Locator.Unregister<IBattleObjectEssentials>();
    }

    /// <summary>What the game does when it starts, as far as fights need it.</summary>
    private static void Begin()
    {
        // This service being there is the sign that an earlier fight has prepared everything.
        if (Locator.HasService<IMonsterDataHelper>())
            return;
        TableReaders.ReadCompiled(Path.Combine(Folders.Data, "tables"));
        Localization.instance.ReadCompiled(Path.Combine(Folders.Data, "texts", "en"));
        new SceneItem("Initializer").Add<Initializer>().Owner.Persist();
        ShownFight.RegisterServices(Folders.Data);
        InstantiateHelper.instance.Owner.Persist(); // its pools serve the next fight, too
    }
}
