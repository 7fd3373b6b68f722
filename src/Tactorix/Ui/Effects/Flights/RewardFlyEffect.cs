using System.Globalization;
using System.Numerics;
using Tactorix.Economy.Rewards;
using Tactorix.Ui.Framework;

namespace Tactorix.Ui.Effects.Flights;

/// <summary>Shows one reward in the middle of the screen, then flies it to its target.</summary>
public sealed class RewardFlyEffect : SceneNodeExt
{
    private const string Template = "Blueprints/UIElements/RewardFlyEffect";
    private const float RiseTime = 0.35f, FlyTime = 0.42f, FlyDelay = 0.175f;

    private static readonly Vector2 Stage = new(0, 60);

    private SpriteWidget image = null!;
    private LabelWidget count = null!;

    /// <summary>How long it stays in the middle, in seconds.</summary>
    private float delayTime = 0.7f;

    /// <summary>Shows the reward above all windows. Both positions are world positions.</summary>
    public static RewardFlyEffect ShowRewardEffect(IReward data, Vector3 startPos, Vector3 endPos, bool fly = true)
    {
        var card = InstantiateRewardEffect(Initializer.GetUIRoot(LayerName.GUI).Transform, startPos);
        card.Init(data);
        if (fly)
            card.Fly(endPos);
        return card;
    }

    public static RewardFlyEffect InstantiateRewardEffect(Transform parent, Vector3 effPos)
    {
        var card = Blueprint.Clone(Resources.Load<RewardFlyEffect>(Template)!, parent);
        MyUtil.SetLayerRecursively(card.Owner, parent.Owner.Layer);
        card.Transform.Position = effPos + new Vector3(0, 0, -0.1f);
        return card;
    }

    public void Init(IReward reward)
    {
        image.SpriteName = reward.GetSprite();
        count.Text = reward.Quantity.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Flies to the position and destroys the item there.</summary>
    public void Fly(Vector3 endPos)
    {
        var (scale, z) = (Transform.LocalScale, Transform.Position.Z);
        Transform.LocalScale = scale * 0.3f;
        new Sequence()
            .Append(Tween.Scale(Transform, scale * 0.8f, RiseTime))
            .Join(Tween.Move(Transform, new(Stage, z), RiseTime))
            .AppendInterval(delayTime + FlyDelay)
            .Append(Tween.Scale(Transform, scale * 0.2f, FlyTime).SetEase(Ease.InCubic))
            .Join(Tween.Move(Transform, new(endPos.X, endPos.Y, z), FlyTime).SetEase(Ease.InCubic))
            .OnKill(() => Destroy(this == null ? null : Owner));
    }
}
