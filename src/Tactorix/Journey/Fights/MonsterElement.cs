/*
 * Draws one enemy as a card in a grid, with a tooltip and a click. Init fills the card and wires
 * both, SetSize scales the card to the cell that the grid gives it, and the fabric at the end
 * creates such elements and hands each the same event receiver.
 */
using System.Numerics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Journey.Rewards;
using Tactorix.Journey.Services;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Pools;
using Tactorix.Ui.Tooltips;
using Tactorix.Ui.Tooltips.Views;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Journey.Fights;

/// <summary>An enemy's card.</summary>
[DefaultBlueprint("Blueprints/Journey/Fights/MonsterElement")]
public sealed class MonsterElement : SpritedGridElement<IMonsterInfo, IMonsterAssetManager>
{
    // From the blueprint.
    private MonsterCard _monsterCard = null!;
    private CNVSButtonListener _buttonListener = null!;
    private RectTransform _objectTransform = null!, _containerRectTransform = null!;
    private HintSource _hintSource = null!;
    private Vector2 _baseScale = new(80, 80); // the size at which the card is not scaled

    public override void Init(
        IMonsterInfo initData, IMonsterAssetManager assetManager,
        IGridElementEventReceiver<IMonsterInfo>? eventReceiver, VisualOptions options)
    {
        // Another kind of IMonsterInfo gets no card and no tooltip here, but its click still
        // reaches the receiver.
        if (initData is JourneyMonsterData enemy)
        {
            var monster = MonsterDataUtils.CreateMonster(enemy.Id, enemy.StarGrade, enemy.PromoteNum, useFoil: false);
            _monsterCard.Init(monster, options | VisualOptions.UseStars);
            // The hint's model is built inside the lambda, from the same monster that the card
            // shows, so the two agree on stars and promote.
            _hintSource.SetModelProvider<HintCompletedWindowMonsterInfoView, HintCompletedWindowMonsterInfoModel>(() => new(monster));
        }
        ButtonEventListener.SetFunctionToButton(_buttonListener, () => eventReceiver?.GridElementClick(initData));
    }

    /// <summary>
    /// The card keeps its layout and is scaled as a whole: a size of 120 by 80 against the base of
    /// 80 by 80 gives a scale of 1.5 by 1. Z is carried over unchanged.
    /// </summary>
    public override void SetSize(Vector2 size)
    {
        _objectTransform.SizeDelta = size;
        _containerRectTransform.LocalScale = new(size / _baseScale, _containerRectTransform.LocalScale.Z);
    }

    public override void SetSprite(Sprite? sprite)
    {
    }

    public override IPromise Animate(float delay)
    {
        Log.Info("Nothing to animate in monster reward element!");
        return Steps.None;
    }
}

public sealed class MonsterElementFabric(
    IJourneyBlueprintFabric blueprintFabric, IMonsterAssetManager assetManager, IGridElementEventReceiver<IMonsterInfo>? eventReceiver)
    : GridElementFabric<MonsterElement, IMonsterInfo, IMonsterAssetManager>(blueprintFabric, assetManager, eventReceiver);
