/*
 * Plays a whole fight on the shown board and checks that the pictures agree with the computed
 * fight and survive interruptions. The constructor reads the tables, registers the services and
 * shows a fight between two mirrored armies, so each test starts with a loaded board. Some tests
 * let the fight run to its result, others take a unit's animator from the field and disturb it
 * directly. Pictures, containers and cameras are reached through the Locator, which the
 * constructor must have filled first.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Headless;
using Tactorix.Battle.View;
using Tactorix.Battle.View.Effects;
using Tactorix.Battle.View.Units;
using Tactorix.Match;
using Tactorix.Startup;
using Tactorix.Tools.Fights;

namespace Tactorix.Tests.Battle.View;

/// <summary>The real board with the real friends, as the player sees it.</summary>
public sealed class BattlePictureTests : GameTest
{
    private readonly ShownFight _fight;

    public BattlePictureTests()
    {
        TableReaders.ReadCompiled(BuiltContent.Tables);
        Place<Initializer>();
        ShownFight.RegisterServices(BuiltContent.Folder);
        // The seed is the same 11 that the headless calculation gets below; with another one the
        // two fights could differ.
        _fight = new(ShownFight.Player("brockwyn", Army(0)), ShownFight.Player("thimblewick", Army(4)), seed: 11);
        var shown = _fight.Show("lawn");
        // Showing the board finishes some frames later, and the tests need its units and pictures
        // at once.
        Until(() => BaseDeferred.IsResolved(shown)); // packages are read beside the game
    }

    protected override string ContentFolder => BuiltContent.Folder;

    private static IBattleContainerProvider Containers => Locator.Require<IBattleObjectEssentials>().GetContainerProvider();

    /// <summary>
    /// One frame is shorter and the other longer than a tenth of a second, as the frame rate must
    /// not change the outcome.
    /// </summary>
    [Theory]
    [InlineData(1 / 60f)]
    [InlineData(0.11f)]
    public void The_board_shows_the_fight_that_was_computed(float frame)
    {
        IBattleResult? computed = null;
        // The same data serves both sides of the calculation, without a picture, to give the
        // result that the shown fight must reach.
        new BattleResultCalculator().CalculateBattleResult(_fight.Data, _fight.Data, _fight.Data.ModeDataProvider, null, 11)
            .Done(result => computed = result);
        Fight(frame);
        Assert.Equal(computed!.WinningSide, _fight.Result!.WinningSide);
        Assert.Equal(Left(computed), Left(_fight.Result));

        // Turns each survivor into a text of kind, cell and remaining health. The sequences are
        // compared in order, so the survivors must also be listed alike.
        static IEnumerable<string> Left(IBattleResult result) =>
            result.RemainingMobs.Select(unit =>
                $"{unit.GetData()!.MonsterUid} {unit.GetPosition()} {unit.GetCurrentValue(Tactorix.Battle.Simulation.Units.StatType.Health)}");
    }

    [Fact]
    public void All_pictures_leave_the_board_and_come_back()
    {
        Fight(1 / 30f);
        // A token placed after the fight must leave the board together with the fighters.
        _fight.Field.PlaceToken(new(3, 3), _fight.Field.GetAllUnits()[0], new(null));
        var left = _fight.Board!.AnimateClearBattlefield();
        Frames(120);
        Assert.True(BaseDeferred.IsResolved(left));
        Assert.Equal(0, Containers.BattleMonstersContainer.ChildCount);

        _fight.Fight();
        // Three friends from each army are back, and the token is not among them. Each picture
        // must also point to the unit that now owns it, since a picture still tied to an earlier
        // unit would show the wrong one.
        Assert.Equal(6, _fight.Field.GetAllUnits().Length);
        Assert.All(_fight.Field.GetAllUnits(), unit => Assert.Same(unit, ((BattleUnitAnimator)unit.GetAnimator()!).Unit));
    }

    [Fact]
    public void The_end_of_the_scene_ends_every_wait()
    {
        // Both promises are still waiting when their container is destroyed. They may succeed or
        // fail, but one left pending would block whoever waits for it.
        var appearance = _fight.Field.GetAllUnits()[0].GetAnimator()!.AnimateAppear(ArmySide.Left, 10);
        var death = _fight.Field.GetAllUnits()[1].GetAnimator()!.GetDeathPromise();
        SceneObject.DestroyNow(Containers.BattleMonstersContainer.Owner);
        Frames(2);
        Assert.False(BaseDeferred.IsPending(appearance));
        Assert.False(BaseDeferred.IsPending(death));
    }

    [Fact]
    public void A_merge_needs_no_picture_while_that_is_held_or_the_board_locked()
    {
        Blueprint.Clone(Resources.Load<SceneItem>("Blueprints/Main/Interface")!); // over which the trails fly
        Action<IHandMonster, List<BattlePosition>, List<int>, int>? merge = null;
        using var effects = new FieldEffectsController(_fight.Field, _fight.Board!);
        // The stub hands over the arguments of the OnMergeMonsters call, and the first of them is
        // the handler. Keeping it lets the test trigger merges without a real participant.
        effects.Init(Stub.Of<IParticipantController>(
            ("OnMergeMonsters", handler => merge = (Action<IHandMonster, List<BattlePosition>, List<int>, int>)handler[0]!)));
        var monster = _fight.Field.GetAllUnits()[0].GetData()!;
        var next = Stub.Of<IHandMonster>(("monsterId", monster.monsterId + 1));
        merge!(monster, [new(0, 0)], [], -1);
        merge(next, [new(0, 1)], [], -1);
        Frames(240);
        _fight.Board!.SetLockedByAnimation(true); // as after a return to a match whose fight has just ended
        merge(next, [new(0, 1)], [], -1);
        _fight.Board.SetLockedByAnimation(false);
        // Repeats the merge that was made under the lock, now with the board free, so the lock is
        // the one difference between the two.
        merge(next, [new(0, 1)], [], -1);
        ExpectLogged("Have no evolved monster"); // once
    }

    /// <summary>
    /// Both orders are tried because stun pauses the figure and poison does not. Taking the stun
    /// away must let it move, whichever came last.
    /// </summary>
    [Theory]
    [InlineData(FreezeShaderType.Poison, FreezeShaderType.Stun)]
    [InlineData(FreezeShaderType.Stun, FreezeShaderType.Poison)]
    public void A_poisoned_friend_moves_again_when_it_is_no_longer_stunned(FreezeShaderType first, FreezeShaderType second)
    {
        var picture = (BattleUnitAnimator)_fight.Field.GetAllUnits()[0].GetAnimator()!;
        var figure = picture.GetInChildren<AnimatedMonster>(inactive: true)!;
        // The skeleton is there once the figure is inited, so it must not be read earlier.
        Until(() => figure.Inited);
        picture.ApplyFreezeShader(first);
        picture.ApplyFreezeShader(second);
        Assert.True(figure.Skeleton!.Paused);
        picture.RemoveFreezeShader(FreezeShaderType.Stun);
        Assert.False(figure.Skeleton.Paused);
    }

    [Fact]
    public void The_bar_of_a_friend_who_had_fallen_floats_over_the_head_again()
    {
        var picture = (BattleUnitAnimator)_fight.Field.GetAllUnits()[0].GetAnimator()!;
        var figure = picture.GetInChildren<AnimatedMonster>(inactive: true)!;
        Until(() => figure.Inited);
        // Measured before the death, as the place to which the overlay has to return.
        var above = picture.OverlayContainer.Transform.Position;
        figure.AnimateDeath(instant: true);
        Frames(2);
        picture.UpdateVisualData(null, null); // as for the next unit of the kind
        Assert.Equal(above, picture.OverlayContainer.Transform.Position);
    }

    [Fact]
    public void A_friend_attacks_from_its_cell_even_if_a_long_frame_has_cut_its_jump_short()
    {
        var units = _fight.Field.GetAllUnits();
        var picture = (BattleUnitAnimator)units[0].GetAnimator()!;
        picture.AnimateJump(new(5, 1));
        Frames(5);
        // The attack is prepared five frames after the jump began. The picture must then stand
        // exactly on the cell it was jumping to, not somewhere on the way.
        picture.AnimateAttackPrepare(units[^1]);
        Assert.Equal(_fight.Board!.GetCellPosition(new(5, 1)), picture.Transform.Position);
    }

    [Fact]
    public void Each_cells_position_leads_back_to_that_cell()
    {
        for (var x = 0; x < 8; x++)
        {
            // Eight columns of four rows make 32 cells, each turned into a position and back. A
            // place far outside must give an invalid cell instead of the nearest one.
            for (var y = 0; y < 4; y++)
                Assert.Equal(new(x, y), _fight.Board!.GetBattlePosition(_fight.Board.GetCellPosition(new(x, y))));
        }
        Assert.False(_fight.Board!.GetBattlePosition(new(-900, 0, 0)).isValid);
    }

    [Fact]
    public void The_hand_takes_no_unit_that_is_dropped_on_a_cell()
    {
        var camera = Locator.Require<IBattleObjectEssentials>().GetCameraProvider().battle3DCamera;
        for (var x = 0; x < 4; x++)
        {
            var middle = camera.WorldToScreen(_fight.Board!.GetCellPosition(new(x, 3)));
            // The mask holds the single layer Battle_Selection, so the ray through the middle of a
            // cell ignores everything else. A hit would mean that an area of that layer covers the
            // cell on the screen.
            Assert.False(Rays.Cast(camera.ScreenRay(new(middle.X, middle.Y)), 5000, 1 << Layers.Number("Battle_Selection"), out _));
        }
    }

    /// <summary>
    /// The integer divisions mirror the army for the other side. Column 0 puts the three at x 3, 2
    /// and 1, and column 4 puts them at 4, 5 and 6, so each x becomes 7 - x. The mirror holds for
    /// these two values, which are the ones used.
    /// </summary>
    private static List<FightMonsterData> Army(int column) =>
    [
        new() { id = 1, grade = 2, pos = new(column + 3 - column / 4 * 3, 1) },
        new() { id = 5, grade = 1, pos = new(column + 2 - column / 4, 2) },
        new() { id = 9, grade = 1, pos = new(column + 1 + column / 4, 0) },
    ];

    private void Fight(float frame)
    {
        _fight.Fight();
        // Stops after 70 seconds of game time, so a fight that never ends fails the check below
        // instead of hanging the run.
        for (var passed = 0f; _fight.Result == null && passed < 70; passed += frame)
            Frames(1, frame);
        Assert.NotNull(_fight.Result);
    }
}
