using System.Globalization;
using Tactorix.Economy.Rewards;
using Tactorix.Player.Items;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Meta.Equipment.Views;

/// <summary>The widget cell of one consumable.</summary>
[DefaultBlueprint("Blueprints/Items/ConsumableItem")]
public sealed class ConsumableItem : SceneNode
{
    private const float Darkening = 0.16f;

    // From the blueprint.
    private SpriteWidget itemSprite = null!;
    private SpriteWidget background = null!;
    private SpriteWidget secondBackground = null!;
    private SpriteWidget frame = null!;
    private LabelWidget countLabel = null!;
    private SceneItem undefinedContainer = null!;
    private List<SpriteWidget> undefinedSprites = [];

    /// <summary>Null while the cell shows a random reward.</summary>
    public ConsumableData? Data { get; private set; }

    public void Init(ConsumableData data)
    {
        itemSprite.SpriteName = data.spriteName;
        Show(data, data.rarity);
    }

    /// <summary>
    /// Throws for a reward that is no item. With <paramref name="useRandomRewards"/> a random one shows its rarity alone.
    /// </summary>
    public void Init(IReward reward, bool useRandomRewards)
    {
        if (reward.RewardType != RewardType.item)
            throw new ArgumentException("Trying to init item with reward type " + reward.RewardType);
        if (!(useRandomRewards && reward.IsRandomReward()) && ConsumableDataHelper.GetConsumable(reward.GetID()) is { } data)
            Init(data);
        else
            Show(null, reward.ItemRarity);
    }

    /// <param name="quantity">-1 for as many as the player has.</param>
    /// <param name="forceCount">Also shows a count of 1 or 0.</param>
    public void InitCount(int quantity, bool forceCount)
    {
        if (quantity == -1)
            quantity = Data == null ? 0 : ItemModule.instance.GetAvailableConsumableCount(Data.ID);
        countLabel.Text = quantity > 1 || forceCount ? "x" + quantity.ToString(CultureInfo.InvariantCulture) : "";
    }

    private void Show(ConsumableData? data, ItemRarity rarity)
    {
        var color = RarityColorsController.GetColor(rarity);
        Data = data;
        itemSprite.Owner.SetActive(data != null);
        undefinedContainer.SetActive(data == null);
        undefinedSprites.ForEach(sprite => sprite.Color = color.WithAlpha(sprite.Color.A));
        background.Color = frame.Color = color;
        secondBackground.Color = new(Darken(color.R), Darken(color.G), Darken(color.B), color.A);
        countLabel.Text = "";
    }

    private static float Darken(float channel) => MathF.Max(0, channel - Darkening);
}
