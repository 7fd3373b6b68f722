/*
 * Keeps one slot of the hand and links it with the picture standing in it. Init has to run first,
 * because building a picture from data passes on the field and mode provider stored there. A
 * picture enters by being built or refilled from data, or by being adopted from elsewhere, and
 * both ways end in Take, which sets the link on both sides. It leaves either destroyed or merely
 * unlinked, so that another owner can go on using it.
 */
using System.Numerics;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View.Units;
using Tactorix.Match;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Battle.View.Hand;

/// <summary>A cell of the hand. Cell and picture refer to each other.</summary>
public sealed class HandCellElement : SceneNodeExt
{
    // From the blueprint.
    public Transform MonsterPos = null!;
    public BoxCollider CellCollider = null!;
    public Vector3 CustomGlowScale = new(0.9f);
    private SceneItem? frame_left;
    private SceneItem? frame_right;
    private SceneItem? Highlight;

    private IFieldController fieldController = null!; // these are set by Init
    private IModeDataProvider _modeDataProvider = null!;

    /// <summary>Counted from 0.</summary>
    public int Index { get; private set; }

    public BattleUnitAnimator? Monster { get; private set; }

    /// <summary>
    /// Can be true while Data is null, since Data also needs the picture's unit.
    /// </summary>
    public bool HaveMonster => Monster != null;

    /// <summary>The monster shown.</summary>
    public IHandMonster? Data => Monster.Live()?.Unit?.GetData();

    public void Init(IFieldController field, IModeDataProvider modeDataProvider, int index)
    {
        fieldController = field;
        _modeDataProvider = modeDataProvider;
        Index = index;
    }

    /// <summary>Shows the monster, reusing the current picture if there is one.</summary>
    public void AddMonster(IHandMonster unitData)
    {
        var unit = new BattleUnit(unitData, fieldController);
        var picture = Monster.Live();
        if (picture == null)
            picture = BlueprintCreator.CreateFightMonster(MonsterPos, "handMonster", CustomGlowScale);
        picture.SetPosition(MonsterPos.Position); // the previous monster may have been dragged away
        // Cells count from 0, but the picture receives Index + 1, so cell 0 passes 1.
        picture.Init(
            unit, unitData.GetAnimationInfo(), fieldController.GetTimeProvider, fieldController.GetVisual(), _modeDataProvider, Index + 1);
        picture.SetState(BattleUnitAnimator.State.Prepare);
        Take(picture);
    }

    /// <summary>Takes a picture from another cell or the board.</summary>
    public void AddMonster(BattleUnitAnimator view)
    {
        view.PrepareForHand();
        view.Transform.SetParent(MonsterPos, keepWorld: true);
        // Set after SetParent, which keeps the world size and so recalculates the local scale for
        // the new parent.
        view.Transform.LocalScale = Vector3.One;
        view.SetSynergyScale(CustomGlowScale);
        view.SetPosition(MonsterPos.Position);
        Take(view);
    }

    /// <summary>Releases the picture without destroying it.</summary>
    public void RemoveRefOnMonster()
    {
        // The back reference goes first, while Monster still leads to the picture. An empty cell
        // stays unchanged.
        if (Monster != null)
            Monster.HandCellElement = null;
        Monster = null;
    }

    public void DestroyMonster()
    {
        if (Monster == null)
        {
            Log.Error($"HandVisualController: trying remove emty monster, sceneItem.name: {Name}");
            return;
        }
        // Disposed before unlinking, because RemoveRefOnMonster clears Monster.
        Monster.Dispose();
        RemoveRefOnMonster();
    }

    public bool Collided(Vector3 point) => MyUtil.Collided(CellCollider, point);

    public void UpdateTileHighlight(bool isActive) => Switch(Highlight, isActive);

    public void SwitchLeftFrameState(bool state) => Switch(frame_left, state);

    public void SwitchRightFrameState(bool state) => Switch(frame_right, state);

    /// <summary>
    /// Only sets the two references. A different picture held before is neither disposed nor
    /// unlinked here.
    /// </summary>
    private void Take(BattleUnitAnimator picture)
    {
        Monster = picture;
        picture.HandCellElement = this;
    }

    private static void Switch(SceneItem? item, bool active)
    {
        // Frames and highlight are optional, so a missing one is skipped.
        if (item != null)
            item.SetActive(active);
    }
}
