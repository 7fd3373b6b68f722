/*
 * Measures in window pixels how much of each friend's face is covered by a friend one row in
 * front, and whether their overlays touch. Fifteen boards are shown in turn, each measured in
 * every state and then cleared. The measurements are gathered first and compared afterwards, so
 * friends who never stood on the same board are compared too. This works because a Seen holds
 * plain numbers relative to its column and needs no living picture.
 */
using System.Numerics;
using Tactorix.Battle.Simulation.Headless;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View;
using Tactorix.Battle.View.Units;
using Tactorix.Startup;
using Tactorix.Tools.Fights;

namespace Tactorix.Tests.Battle.View;

/// <summary>Friends who stand behind others are known by their faces, and their stars and bars can be read.</summary>
public sealed class FreeFacesTests : GameTest
{
    /// <summary>
    /// Friends must be divisible by Columns for whole turns, and by Rows for an even shift between
    /// the rows.
    /// </summary>
    private const int Friends = 60, Rows = 4, Columns = 4, Grade = 3;
    private const float Bearable = 0.12f; // part of a face: the tip of a hat does no harm

    protected override string ContentFolder => BuiltContent.Folder;

    private static IBattleCameraProvider Cameras => Locator.Require<IBattleObjectEssentials>().GetCameraProvider();

    [Fact]
    public void No_friend_hides_the_one_behind()
    {
        TableReaders.ReadCompiled(BuiltContent.Tables);
        Place<Initializer>();
        ShownFight.RegisterServices(BuiltContent.Folder);
        var seen = Enumerable.Range(0, Friends / Columns).SelectMany(LookAtFriends).ToLookup(friend => (friend.Row, friend.State));
        var faults = new List<string>();
        // Row 0 has nobody behind it, so it is never the front. Each pair of rows compares 60
        // friends with 60 in every state.
        for (var row = 1; row < Rows; row++)
        {
            foreach (var state in Enum.GetValues<BattleUnitAnimator.State>())
            {
                foreach (var front in seen[(row, state)])
                    faults.AddRange(seen[(row - 1, state)].Select(back => Compare(front, back)).OfType<string>());
            }
        }
        // Lists at most 20 faults, spread over all: with 45 of them every third is shown, which
        // makes 15.
        Assert.True(
            faults.Count == 0,
            $"{faults.Count} faults, such as\n{string.Join('\n', faults.Where((_, i) => i % (faults.Count / 20 + 1) == 0))}");
    }

    private static string? Compare(Seen front, Seen back)
    {
        // With 144 samples a fault needs 18 hidden points, as 17 are 11.8 percent and still
        // bearable. A hidden face is reported first, so a pair gives one fault at most.
        if (front.PartHidden(back.Face) is > Bearable and var part)
            return $"{front.Name} in row {front.Row} hides {part:P0} of {back.Name}'s face ({front.State})";
        // Heights grow upwards on the screen, so the front overlay must end at or below the lower
        // edge of the one behind.
        return front.Overlay.Max.Y > back.Overlay.Min.Y
            ? $"what floats over {front.Name} in row {front.Row} touches what floats over {back.Name} ({front.State})"
            : null;
    }

    /// <summary>Fills the board with the next friends; after all turns, each has stood in every row.</summary>
    private static List<Seen> LookAtFriends(int turn)
    {
        // Counts i down the columns and shifts each row by 15 friends. On turn 0 the first column
        // gets ids 1, 16, 31 and 46; on turn 14 the last column gets 60, 15, 30 and 45, where the
        // remainder wraps around. Over 15 turns each row sees all 60 ids once.
        var army = Enumerable.Range(0, Rows * Columns).Select(i => new FightMonsterData
        {
            id = (turn * Columns + i / Rows + i % Rows * Friends / Rows) % Friends + 1, grade = Grade, pos = new(i / Rows, i % Rows),
        }).ToList();
        var fight = new ShownFight(ShownFight.Player("brockwyn", army), ShownFight.Player("thimblewick", []), 1);
        var shown = fight.Show("lawn");
        Until(() => BaseDeferred.IsResolved(shown) && fight.Field.GetAllUnits().All(unit => FigureOf(unit).Inited));
        Frames(60);
        // The list must be complete before the board is cleared, because measuring reads the
        // living pictures and switches their state.
        var seen = Enum.GetValues<BattleUnitAnimator.State>()
            .SelectMany(state => fight.Field.GetAllUnits().Select(unit => new Seen(unit, state))).ToList();
        fight.Field.ClearBattlefield();
        // The next turn shows a board of its own and must not find this one's objects in the
        // Locator.
        Locator.Unregister<IBattleObjectEssentials>();
        return seen;
    }

    private static AnimatedMonster FigureOf(IFieldUnit unit) =>
        ((BattleUnitAnimator)unit.GetAnimator()!).GetInChildren<AnimatedMonster>(inactive: true)!;

    /// <summary>A friend as the window shows it. All is measured in pixels, from the middle of its column.</summary>
    private sealed class Seen
    {
        private const int Samples = 12;

        private readonly List<(Vector2 Middle, Vector2 Right, Vector2 Up)> _parts = [];

        public Seen(IFieldUnit unit, BattleUnitAnimator.State state)
        {
            var picture = (BattleUnitAnimator)unit.GetAnimator()!;
            // The state has to be set before anything is measured, as it belongs to what is seen.
            picture.SetState(state);
            State = state;
            Name = unit.GetData()!.MonsterData.staticData.image;
            Row = unit.GetPosition().y;
            var figure = FigureOf(unit);
            // Taken off x but not off y. Columns thereby become comparable, while the distance
            // between rows is kept.
            var column = OnScreen(Cameras.battle3DCamera, picture.Transform.Position).X;
            foreach (var slot in figure.Skeleton!.Skeleton!.Slots.Where(slot => slot.Region?.Picture != null))
            {
                var corners = slot.Region!.Picture!.Corners.Select(corner =>
                    OnScreen(Cameras.battle3DCamera, figure.Transform.ToWorld(new(slot.Bone.ToSkeleton(corner), 0)))
                    - new Vector2(column, 0)).ToList();
                // Corners 0 and 2 are opposite, so their mean is the middle. The halved edges from
                // 0 to 1 and from 1 to 2 are the half axes, which also follow a turned part.
                _parts.Add(((corners[0] + corners[2]) / 2, (corners[1] - corners[0]) / 2, (corners[2] - corners[1]) / 2));
                if (slot.Data.Name == "eyes")
                    Face = WithMouth(Around(corners));
            }
            var (sprites, four) = (new List<SpriteWidget>(), new Vector3[4]);
            // Inactive sprites are left out, since they cover nothing.
            picture.OverlayContainer.GetAllInChildren(sprites, inactive: false);
            Overlay = Around([.. sprites.SelectMany(sprite =>
            {
                sprite.WorldCorners(four);
                // The overlay is drawn by another camera than the figure; in window pixels the two
                // can be compared.
                return four.Select(corner => OnScreen(Cameras.battleUICamera, corner) - new Vector2(column, 0)).ToList();
            })]);
        }

        public string Name { get; }

        public int Row { get; }

        public BattleUnitAnimator.State State { get; }

        /// <summary>Eyes and mouth.</summary>
        public Rect Face { get; }

        /// <summary>Stars, badges and bars.</summary>
        public Rect Overlay { get; }

        public float PartHidden(Rect face)
        {
            var hidden = 0;
            for (var i = 0; i < Samples * Samples; i++)
            {
                // Takes the middles of a 12 by 12 grid over the face. For i = 13 that is column 1,
                // row 1, so 1.5 / 12 or an eighth of the size from the lower corner.
                var point = face.Min + face.Size * new Vector2(i % Samples + 0.5f, i / Samples + 0.5f) / Samples;
                if (Overlay.Contains(point) || _parts.Exists(part => Covers(part, point)))
                    hidden++;
            }
            return (float)hidden / (Samples * Samples);
        }

        /// <summary>The parts of a figure are round, so the corners of their pictures are empty.</summary>
        private static bool Covers((Vector2 Middle, Vector2 Right, Vector2 Up) part, Vector2 point)
        {
            // Measures the point in half axes of the part and tests it against an ellipse. The
            // middle gives 0, a corner gives 1 + 1 = 2 and lies outside.
            var away = point - part.Middle;
            var (x, y) = (Vector2.Dot(away, part.Right) / part.Right.LengthSquared(), Vector2.Dot(away, part.Up) / part.Up.LengthSquared());
            return x * x + y * y < 1;
        }

        /// <summary>
        /// Extends the eyes downwards by 0.6 of their height: eyes from 100 to 110 give a face from
        /// 94 to 110.
        /// </summary>
        private static Rect WithMouth(Rect eyes) => Rect.FromMinMax(eyes.Min - new Vector2(0, 0.6f * eyes.Height), eyes.Max);

        /// <summary>
        /// Needs at least one point, as Aggregate without a start value throws on an empty list.
        /// </summary>
        private static Rect Around(List<Vector2> points) => Rect.FromMinMax(points.Aggregate(Vector2.Min), points.Aggregate(Vector2.Max));

        private static Vector2 OnScreen(Camera camera, Vector3 point) => camera.WorldToScreen(point).AsVector2();
    }
}
