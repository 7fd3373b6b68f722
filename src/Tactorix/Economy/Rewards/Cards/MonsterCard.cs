using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Heroes;
using Tactorix.Player.Army;
using Tactorix.Player.Identity;
using Tactorix.Ui.Framework.Lists;
using Tactorix.Ui.Framework.Portraits;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Economy.Rewards.Cards;

/// <summary>Marks a component that shows a portrait.</summary>
public interface IPortraitPreviewable;

/// <summary>A monster's portrait on a canvas, in the colour of its rarity; or an unknown monster of a rarity.</summary>
public sealed class MonsterCard : MonsterCardBase, IPortraitPreviewable
{
    // From the blueprint. The plain portraits of the battle's windows have only the first two.
    private CanvasImage _iconSprite = null!;
    private CanvasImage _frameSprite = null!;
    private MonsterPromoteBar? _promoteBar;
    private MonsterStarsController? _starsController;
    private UnknownMonsterContainer? _unknownMonsterContainer;

    private VisualOptions _visualOptions;

    protected override PromoteBarBase? PromoteBar => _promoteBar;

    /// <param name="promoteQuantity">The bar shows the souls as they were before so many came; -1 for the present ones.</param>
    public void Init(MonsterData rewardMonsterData, VisualOptions options = VisualOptions.None, int promoteQuantity = -1)
    {
        _visualOptions = options;
        Follow(rewardMonsterData);
        if (_promoteBar != null)
        {
            _promoteBar.Init(rewardMonsterData, showPreviousSoulsAmount: true, promoteQuantity);
            _promoteBar.UpdateFoilEffect(rewardMonsterData);
        }
        if (_starsController != null)
        {
            _starsController.Owner.SetActive((options & VisualOptions.UseStars) != 0);
            _starsController.Init(rewardMonsterData.starGrade);
        }
        SetFrameColor(rewardMonsterData.rarity, isRandom: false);
        ActivateObjectsState(isRandom: false, pimpIsEnabled: (options & VisualOptions.DisablePimps) == 0);
        ShowPortrait(rewardMonsterData);
    }

    public void Init(Rarity rarity)
    {
        _unknownMonsterContainer.Live()?.Init(rarity);
        _starsController.Live()?.Owner.SetActive(false);
        SetFrameColor(rarity, isRandom: true);
        ActivateObjectsState(isRandom: true, pimpIsEnabled: false);
        _frameSprite.Owner.SetActive(true);
    }

    public void ActivateObjectsState(bool isRandom, bool pimpIsEnabled)
    {
        SetRandom(isRandom);
        _unknownMonsterContainer.Live()?.Owner.SetActive(isRandom);
        _iconSprite.Owner.SetActive(!isRandom);
        newPimp.Live()?.SetActive(pimpIsEnabled && CurrentData != null && IsNew(CurrentData.monsterId));
    }

    protected override void PaintFrame(Color color) => _frameSprite.Color = color;

    protected override void Refresh(MonsterData monster) => Init(monster, _visualOptions);

    private static bool IsNew(int monsterId) =>
        AttributeModule.ShowNewPimpOnMonsterReward(monsterId) || UserArmyModule.instance.IsToBePresented(monsterId);

    private void ShowPortrait(MonsterData monster)
    {
        if (MonsterPortraitsLoader.Instance.Live()?.GetPortrait(monster.GetPortraitSprite()) is { } portrait)
        {
            portrait.ApplyToSprite(_iconSprite);
            return;
        }
        _iconSprite.Owner.SetActive(false);
        Log.Error($"Failed to load portrait for monster {monster.monsterId}");
    }
}

/// <summary>A monster's grade: up to three stars in a row, or a single one that means four.</summary>
public sealed class MonsterStarsController : SceneNode
{
    private const int GeneralGrade = 4;

    // From the blueprint.
    private readonly List<SceneItem> _activeStars = [];
    private SceneItem _activeStarsContainer = null!;
    private SceneItem _generalStar = null!;

    public void Init(int starCount)
    {
        _activeStarsContainer.SetActive(starCount != GeneralGrade);
        _generalStar.SetActive(starCount == GeneralGrade);
        _activeStars.ShowFirst(starCount);
    }
}
