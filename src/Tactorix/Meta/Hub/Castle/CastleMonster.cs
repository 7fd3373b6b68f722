using Tactorix.Assets.Loaders;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.GameConstants;
using Tactorix.Ui.Effects.Skeletons;

namespace Tactorix.Meta.Hub.Castle;

/// <summary>Gives a place in the castle the figure of the monster whose id is its name. Those further down stand in front.</summary>
public sealed class CastleMonster : SceneNode
{
    private const int OrderAtMiddle = 360; // the buildings' orders are their feet's distance from the top of the picture, too

    protected override void OnEnabled()
    {
        var figure = Get<SkeletonUnloaderScript>()!;
        var id = CastleMonstersProvider.MonsterIdOf(this);
        var isFlying = Constants.FlyingMonstersId.Contains(Owner.Name);
        Get<MeshRenderer>()!.SortingOrder = isFlying ? OrderAtMiddle * 2 : OrderAtMiddle - (int)Transform.LocalPosition.Y;
        Transform.Child("Shadow")!.Owner.SetActive(!isFlying);
        Get<SkeletonAnimation>()!.TimeScale = 0.8f + id % 7 * 0.05f; // so that they don't breathe in step
        if (figure.Loaded || MonsterDataHelper.GetMonsterById(id) is not { } monster)
            return;
        figure.animationName = monster.GetAnimationName();
        figure.Load();
    }
}
