using Tactorix.Assets.Loaders;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.GameConstants;
using Tactorix.Ui.Effects.Skeletons;

namespace Tactorix.Meta.Hub.Castle;

/// <summary>Shows the monster whose id is the item's name at its place in the castle. Monsters further down are drawn in front.</summary>
public sealed class CastleMonster : SceneNode
{
    private const int OrderAtMiddle = 360; // the buildings' orders are their feet's distance from the top of the picture, too

    /// <summary>All at once would hold up the start, and each return from a match, the more the more friends there are.</summary>
    private const int LoadsInASecond = 120;

    private static int _frame, _loads;

    private SkeletonAnimation _skeleton = null!;
    private SkeletonUnloaderScript _figure = null!;
    private bool _hasAsked;

    protected override void OnCreated()
    {
        _skeleton = Get<SkeletonAnimation>()!;
        _figure = Get<SkeletonUnloaderScript>()!;
    }

    protected override void OnEnabled()
    {
        var isFlying = Constants.FlyingMonstersId.Contains(Owner.Name);
        Get<MeshRenderer>()!.SortingOrder = isFlying ? OrderAtMiddle * 2 : OrderAtMiddle - (int)Transform.LocalPosition.Y;
        Transform.Child("Shadow")!.Owner.SetActive(!isFlying);
        _skeleton.TimeScale = 0.8f + CastleMonstersProvider.MonsterIdOf(this) % 7 * 0.05f; // so that they don't breathe in step
        _hasAsked = false;
    }

    /// <summary>
    /// A match, or any window that has shown the same friend, may unload the figure at any time, also in the frame in which it came.
    /// </summary>
    protected override void OnFrame()
    {
        if (!_skeleton.IsLoaded && (!_hasAsked || _figure.Loaded) && MayLoad())
            Load();
    }

    private static bool MayLoad()
    {
        if (_frame != Time.Frame)
        {
            _frame = Time.Frame;
            _loads = 0;
        }
        return _loads++ <= LoadsInASecond * Time.RealDelta;
    }

    private void Load()
    {
        _hasAsked = true;
        if (MonsterDataHelper.GetMonsterById(CastleMonstersProvider.MonsterIdOf(this)) is not { } monster)
            return;
        _figure.animationName = monster.GetAnimationName();
        _figure.Load();
    }
}
