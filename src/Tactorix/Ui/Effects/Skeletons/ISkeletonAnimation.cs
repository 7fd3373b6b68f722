namespace Tactorix.Ui.Effects.Skeletons;

public delegate void UpdateBonesDelegate(ISkeletonAnimation animated);

/// <summary>A posed skeleton and the moments at which others may change its bones.</summary>
public interface ISkeletonAnimation
{
    /// <summary>The bones stand in their local pose.</summary>
    event UpdateBonesDelegate? UpdateLocal;

    /// <summary>The bones' places in the skeleton's space are known; they are worked out again afterwards.</summary>
    event UpdateBonesDelegate? UpdateWorld;

    event UpdateBonesDelegate? UpdateComplete;

    void LateUpdate();

    /// <summary>Null while there is no data.</summary>
    Skeleton? Skeleton { get; }
}
