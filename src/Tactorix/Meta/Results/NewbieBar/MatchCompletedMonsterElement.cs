/*
 * Shows one monster as a portrait that fades with the bar and opens a hint about the monster when
 * clicked. Init has to come first: it keeps the data that the hint needs and dresses the monster
 * up as a reward of one, since the portrait draws rewards.
 */
using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Tooltips;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Meta.Results.NewbieBar;

/// <summary>One of the friends of the race or class that a step has opened.</summary>
public sealed class MatchCompletedMonsterElement : FadingElement
{
    // From the blueprint.
    private RewardVisualContainer _monsterPortrait = null!;
    private CanvasGroup _animatedAlpha = null!;
    private CNVSButtonListener _buttonListener = null!;

    private MonsterData? _monsterData;

    public void Init(MonsterData monsterData)
    {
        _monsterData = monsterData;
        // The reward takes its id as text, written the same in every culture.
        var reward = RewardFactory.CreateReward(RewardType.monster, monsterData.monsterId.ToString(CultureInfo.InvariantCulture), 1);
        _monsterPortrait.Init(reward, VisualOptions.HideMonsterPromote | VisualOptions.DisablePimps, false, true);
    }

    public void SetAlpha(float alpha) => _animatedAlpha.Alpha = alpha;

    public void OnHintClick()
    {
        // Clicks before Init are ignored, as there is no monster to describe yet.
        if (_monsterData != null)
            HintUtil.ShowCompletedWindowMonsterInfoViewHint(Owner, _monsterData);
    }

    protected override void OnStarted() => ButtonEventListener.SetFunctionToButton(_buttonListener, OnHintClick);
}
