using System.Globalization;
using System.Numerics;
using Tactorix.Economy.Rewards;
using Tactorix.Ui.Framework;

namespace Tactorix.Ui.Effects.Flights;

/// <summary>One reward that comes up, is looked at, and flies to its place.</summary>
public sealed class RewardFlyEffect : SceneNodeExt
{
    private const string Template = "Blueprints/UIElements/RewardFlyEffect";
    private const float RiseTime = 0.35f, FlyTime = 0.42f, FlyDelay = 0.175f;

    private static readonly Vector2 Stage = new(0, 60);

    private SpriteWidget image = null!;
    private LabelWidget count = null!;

    /// <summary>How long it is looked at, in seconds.</summary>
    private float delayTime = 0.7f;

    /// <summary>Shows it over all windows. Both places are in the world.</summary>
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

    /// <summary>Destroys itself when it has arrived.</summary>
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
