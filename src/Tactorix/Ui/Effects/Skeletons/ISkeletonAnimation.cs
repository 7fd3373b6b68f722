namespace Tactorix.Ui.Effects.Skeletons;

public delegate void UpdateBonesDelegate(ISkeletonAnimation animated);

/// <summary>An animated skeleton with events at which its bones may be changed.</summary>
public interface ISkeletonAnimation
{
    /// <summary>Raised when the local pose is set.</summary>
    event UpdateBonesDelegate? UpdateLocal;

    /// <summary>Raised when the bones' positions in skeleton space are computed. They are computed again afterwards.</summary>
    event UpdateBonesDelegate? UpdateWorld;

    event UpdateBonesDelegate? UpdateComplete;

    void LateUpdate();

    /// <summary>Null while there is no data.</summary>
    Skeleton? Skeleton { get; }
}
