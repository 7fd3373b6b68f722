/*
 * Fills a widget cell with a reward's picture, icon, quantity and new-monster mark. Initialize can
 * be called again for another reward: it sets every part both ways and places the count from a
 * remembered starting position. The effect methods hand over to the picture.
 */
using System.Numerics;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards.Pictures;
using Tactorix.Player.Identity;
using Tactorix.Ui.Framework.Atlases;

namespace Tactorix.Economy.Rewards.Cards;

/// <summary>A reward as a large picture of widgets, with its icon and quantity below.</summary>
public sealed class RewardVisualWdgt : SceneNode
{
    // From the blueprint.
    private PictureInitializer _pictureInitializer = null!;
    private LabelWidget _count = null!;
    private SpriteWithResizeSettings _icon = null!;
    private SceneItem _iconContainer = null!;
    private WidgetGrid _quantityGrid = null!;
    private SceneItem newPimp = null!;

    /// <summary>
    /// Where the blueprint put the count, saved by the first Initialize before anything moves it.
    /// </summary>
    private Vector3? _initCountTfPos;

    public void Initialize(IReward reward, IBlueprintNameProvider blueprintNameProvider)
    {
        _pictureInitializer.InitializePicture(reward, blueprintNameProvider.GetName(reward));
        var icon = reward.GetIcon();
        var position = _initCountTfPos ??= _count.Transform.LocalPosition;
        _iconContainer.SetActive(icon.Length > 0);
        // Without an icon the count is centred. If it starts at X 40, it goes to 0 without an icon
        // and back to 40 with one; reading the current position each time would lose the 40.
        _count.Transform.LocalPosition = icon.Length > 0 ? position : position with { X = 0 };
        if (icon.Length > 0)
        {
            _icon.Init(icon);
            _icon.Sprite.Color = reward.GetRewardColor();
        }
        Localization.Localize(_count, reward.qtyStr);
        // Comes after the icon's visibility and the text are settled, as the grid arranges both.
        _quantityGrid.Reposition();
        _quantityGrid.RepositionNext = true;
        newPimp.SetActive(reward.RewardType == RewardType.monster && AttributeModule.ShowNewPimpOnMonsterReward(reward.MonsterId));
    }

    public void OverWriteParticlasColor(Color color) => _pictureInitializer.OverWriteParticlasColor(color);

    public void ShowEffects() => _pictureInitializer.ShowEffects();

    public void HideEffects() => _pictureInitializer.HideEffects();

    public void PushEffects() => _pictureInitializer.PushEffects();
}
