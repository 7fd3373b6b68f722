using System.Numerics;
using Tactorix.Ui.Framework.Motion;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Journey.Map.Cells;

/// <summary>Takes the place of a cell or a flag while that changes.</summary>
public abstract class AnimatedSectorElement : SceneNode
{
    private const float Patience = 3; // seconds

    protected Animator _animator = null!; // from the blueprint

    public void SetParentTransform(Transform parent)
    {
        Transform.SetParent(parent, keepWorld: true);
        Transform.LocalScale = Vector3.One;
    }

    /// <summary>Resolves when the state has played, or when it is clear that it won't.</summary>
    protected IPromise Play(string trigger, string state)
    {
        _animator.SetTrigger(trigger);
        return Owner.ActiveInHierarchy
            ? AnimatorUtils.WaitForAnimationEnd(_animator, Animator.Hash(state)).Surely(this, Patience)
            : Steps.None;
    }
}

[DefaultBlueprint("Blueprints/Journey/Map/AnimatedSectorCell")]
public sealed class AnimatedSectorCell : AnimatedSectorElement
{
    private const float LeaveSeconds = 1;

    private SectorCell _sectorCell = null!; // from the blueprint

    public void SetState(EFlagState state) => _sectorCell.SwitchState(state);

    public void Show() => _sectorCell.Show(showChild: true);

    public void Hide() => _sectorCell.Hide(hideChild: true);

    public void AddChild(CellFlag child) => _sectorCell.AddChild(child);

    public void RemoveChild(CellFlag child) => _sectorCell.RemoveChild(child);

    /// <summary>Becomes the player's cell.</summary>
    public IPromise MoveTo()
    {
        SetState(EFlagState.Current);
        return Play("Show", "MapPointShow");
    }

    /// <summary>Becomes a won cell.</summary>
    public IPromise MoveFrom()
    {
        SetState(EFlagState.Beaten);
        _animator.SetTrigger("Hide");
        return Steps.When(done => Initializer.WaitForSeconds(LeaveSeconds, done)).Surely(this);
    }

    protected override void OnCreated() => _sectorCell.Init();
}

[DefaultBlueprint("Blueprints/Journey/Map/AnimatedSectorFlag")]
public sealed class AnimatedSectorFlag : AnimatedSectorElement
{
    private CellFlag _cellFlag = null!; // from the blueprint

    public CellFlag GetFlag() => _cellFlag;

    public void SetState(EFlagState state) => _cellFlag.SetState(state);

    public void Show()
    {
        Owner.SetActive(true);
        _cellFlag.Show(); // the copy of a cell that it is lent to may have hidden it
    }

    public void Hide() => Owner.SetActive(false);

    /// <summary>Rises as the flag of a beaten boss.</summary>
    public IPromise MoveFrom()
    {
        SetState(EFlagState.Beaten);
        return Play("Show", "MapFlagShow");
    }

    public IPromise MoveTo() => Play("Hide", "MapFlagHide").Done(_animator.Rebind);

    public IPromise MoveToExpand() => Play("Expand", "MapFlagExpand").Done(_animator.Rebind);
}
