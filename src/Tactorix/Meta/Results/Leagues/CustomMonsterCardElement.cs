using System.Numerics;
using Tactorix.Economy.Rewards.Cards;

namespace Tactorix.Meta.Results.Leagues;

/// <summary>A reward cell that shows monsters on a card of its own instead of the shared, pooled one.</summary>
public sealed class CustomMonsterCardElement : RewardItemVisualWdgt
{
    private MonsterCardWDGT _customMonsterCardWdgt = null!; // from the blueprint
    private CustomRewardElement? _monsterCardElement;

    protected override RewardElementsDataWDGT TryInitPools()
    {
        if (_monsterCardElement == null)
            Slot.Use<MonsterCardWDGT>(_monsterCardElement = new(_customMonsterCardWdgt));
        return base.TryInitPools();
    }

    /// <summary>Makes its one card when it is asked for, and destroys it instead of pooling it.</summary>
    private sealed class CustomRewardElement(MonsterCardWDGT blueprint) : IRewardItemPoolElement
    {
        private MonsterCardWDGT? _currentInstance;

        public T? GetNew<T>(Transform parent)
            where T : SceneNode
        {
            if (_currentInstance == null)
            {
                _currentInstance = Blueprint.Clone(blueprint, parent);
                MyUtil.SetLayerRecursively(_currentInstance.Owner, parent.Owner.Layer);
                _currentInstance.Transform.LocalPosition = Vector3.Zero;
                _currentInstance.Transform.LocalScale = Vector3.One;
            }
            return _currentInstance as T;
        }

        public T? GetCurrent<T>()
            where T : SceneNode => _currentInstance.Live() as T;

        public bool IsSameObjectType<T>()
            where T : SceneNode => true;

        public void Push()
        {
            if (_currentInstance == null)
                return;
            _currentInstance.Dispose();
            Destroy(_currentInstance.Owner);
            _currentInstance = null;
        }
    }
}
