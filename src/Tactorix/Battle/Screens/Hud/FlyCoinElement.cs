using System.Globalization;

namespace Tactorix.Battle.Screens.Hud;

/// <summary>A change of the coins that flies off the counter. The animation hides it at its end.</summary>
public sealed class FlyCoinElement : SceneNode
{
    private static readonly int BattleFieldCounterMoneyAnimation = Animator.Hash("BattleFieldCounterMoney");

    // From the blueprint.
    private CanvasText coinsToAnimate = null!;
    private Color positiveColor = Color.White;
    private Color negativeColor = Color.White;
    private SceneItem iconBeforeCoins = null!;
    private Animator coinAnimator = null!;

    public void PlayAnimation(int newCount, int initialCount)
    {
        var difference = newCount - initialCount;
        coinsToAnimate.Color = difference < 0 ? negativeColor : positiveColor;
        coinsToAnimate.Text = difference.ToString("+0;-0;+0", CultureInfo.InvariantCulture);
        iconBeforeCoins.SetActive(true);
        Owner.SetActive(true);
        coinAnimator.Play(BattleFieldCounterMoneyAnimation);
    }

    /// <summary>Called by the animation at its end.</summary>
    public void OnFlown() => Owner.SetActive(false);
}
