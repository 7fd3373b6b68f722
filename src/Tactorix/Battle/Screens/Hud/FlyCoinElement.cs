using System.Globalization;

namespace Tactorix.Battle.Screens.Hud;

/// <summary>The coins that have come or gone, as they fly off the counter. The animation hides it again.</summary>
public sealed class FlyCoinElement : SceneNode
{
    private static readonly int BattleFieldCounterMoneyAnimation = Animator.Hash("BattleFieldCounterMoney");

    // From the blueprint.
    public CanvasText coinsToAnimate = null!;
    public Color positiveColor = Color.White;
    public Color negativeColor = Color.White;
    public SceneItem iconBeforeCoins = null!;
    public Animator coinAnimator = null!;

    public void PlayAnimation(int newCount, int initialCount)
    {
        var difference = newCount - initialCount;
        coinsToAnimate.Color = difference < 0 ? negativeColor : positiveColor;
        coinsToAnimate.Text = difference.ToString("+0;-0;+0", CultureInfo.InvariantCulture);
        iconBeforeCoins.SetActive(true);
        Owner.SetActive(true);
        coinAnimator.Play(BattleFieldCounterMoneyAnimation);
    }

    /// <summary>The animation calls it at its end.</summary>
    public void OnFlown() => Owner.SetActive(false);
}
