/*
 * Turns the rows of a trophy into columns, each with a premium card, a free card, a step number
 * and a claim button. Attach has to run first, because Init and the unlock animation use its
 * parent and timings. Init creates or reuses the columns and sets their state; the Play methods
 * then animate cards that Init has made, finding them by step number. PushToPool must come before
 * another trophy is shown, since the dictionaries are keyed by step alone and would hand back the
 * old columns.
 */
using Tactorix.Journey.Services;

namespace Tactorix.Journey.Trophies;

/// <summary>
/// Builds and animates the track in the trophy's window: a column for each step, kept between showings of the same trophy.
/// </summary>
/// <param name="onClaim">Gets the step whose button was pressed.</param>
public sealed class TrophyCollectionController(ITrophyElementFabric fabric, ITrophyElementEventReceiver clickReceiver, Action<int> onClaim)
{
    // By step number.
    private readonly Dictionary<int, ResourceTrophy> _upperElements = [], _bottomElements = [];
    /// <summary>
    /// Filled by ColumnOf and emptied by PushToPool together with the two card dictionaries, so a
    /// step found here has both its cards.
    /// </summary>
    private readonly Dictionary<int, TrophyVerticalGroupElement> _columns = [];

    private Transform _spawnTransform = null!;
    private TrophyAnimationSettings _animationSettings = null!;
    private TrophyUnlockAnimationSettings _unlockSettings = null!;
    /// <summary>
    /// A position from the left, counted from 0, not a step number.
    /// </summary>
    private int _supportingElementIndex;

    public float ClaimButtonWidth { get; private set; }

    /// <summary>The highest column that has had a claim button for this trophy.</summary>
    public int GetSupportingElementIndex() => _supportingElementIndex;

    public void Attach(Transform spawnTransform, TrophyAnimationSettings animationSettings, TrophyUnlockAnimationSettings unlockSettings)
    {
        _spawnTransform = spawnTransform;
        _animationSettings = animationSettings;
        _unlockSettings = unlockSettings;
    }

    public void Init(
        ITrophyRewardsCollection trophies, int currentTrophy, int currentStep, IReadOnlyList<int> freeClaimed,
        IReadOnlyList<int> premiumClaimed, bool premiumExists, bool isOutOfTime)
    {
        // The tracks are paired by position and the free row's step stands for both, so the two
        // lists need the same steps in the same order. Zip drops the tail of the longer one.
        var pairs = trophies.GetFreeRewards(currentTrophy).Zip(trophies.GetPremiumRewards(currentTrophy)).ToList();
        foreach (var (i, (free, premium)) in pairs.Index())
        {
            var step = free.StepNum;
            var isReached = step <= currentStep;
            var isFreeClaimed = freeClaimed.Contains(step);
            var isPremiumClaimed = premiumExists && premiumClaimed.Contains(step);
            // If progress is 5 and the free reward of step 5 is taken, the step still gets a
            // button when the track is paid and its premium reward is not taken; on an unpaid
            // track it gets none.
            var canClaim = isReached && (!isFreeClaimed || (premiumExists && !isPremiumClaimed));
            // With an initial delay of 0.2 and 0.1 per item, the columns appear at 0.2, 0.3, 0.4
            // and so on.
            var delay = _animationSettings.InitialDelay + _animationSettings.PerItemDelay * i;

            var column = ColumnOf(step);
            column.SetLinesActive(left: i > 0, right: i < pairs.Count - 1);
            InitCard(_upperElements[step], premium, isPremiumClaimed);
            InitCard(_bottomElements[step], free, isFreeClaimed);
            column.GetStepNumberElement().Init(step, isReached, isOutOfTime);
            if (!isReached || isFreeClaimed)
                column.GetStepNumberElement().AnimateShow(delay);
            // A reused column may still show its button from the last showing.
            column.GetClaimElement().Hide();
            ClaimButtonWidth = column.GetClaimElement().Width;
            if (!canClaim)
                continue;
            column.GetClaimElement().AnimateShow(delay);
            // Max keeps the highest index over repeated calls: after a button at index 4, a later
            // Init with one only at index 2 leaves 4.
            _supportingElementIndex = Math.Max(_supportingElementIndex, i);

            void InitCard(ResourceTrophy card, ITrophyReward row, bool isClaimed)
            {
                var isPremium = row.TrophyAccess == TrophyAccess.Premium;
                // Only a reached premium card on an unpaid track sends its taps to the receiver;
                // the others open their tooltip.
                card.SetSprite(row.JourneyRewardInfo, showHint: !isPremium || !isReached || premiumExists);
                card.Init(row, clickReceiver, StateOf(isClaimed, isReached, isPremium, isOutOfTime), premiumExists, delay);
            }
        }
    }

    public void PushToPool()
    {
        _supportingElementIndex = 0;
        fabric.Push(_upperElements);
        fabric.Push(_bottomElements);
        fabric.Push(_columns);
        _upperElements.Clear();
        _bottomElements.Clear();
        _columns.Clear();
    }

    /// <summary>The buttons give way to the steps' numbers, and the cards get their ticks.</summary>
    public void PlayClaimAnimation(IReadOnlyList<ITrophyReward> rewards, bool isPremiumExists, bool isOutOfTime)
    {
        // A step can bring both a free and a premium row, but its column must animate once.
        foreach (var step in rewards.Select(row => row.StepNum).Distinct())
        {
            var number = _columns[step].GetStepNumberElement();
            number.Init(step, isPassed: true, isOutOfTime);
            _columns[step].GetClaimElement().AnimateHide().Done(number.AnimateClaim);
        }
        foreach (var row in rewards)
        {
            var card = (row.TrophyAccess == TrophyAccess.Premium ? _upperElements : _bottomElements)[row.StepNum];
            // The final state waits for the clip, since UpdateElement sets the card's layers at
            // once.
            card.AnimateClaiming(_unlockSettings.ClaimDelay).Done(() => card.UpdateElement(TrophyState.Claimed, isPremiumExists));
        }
    }

    /// <summary>
    /// From left to right, the premium cards that the purchase has paid get their ticks, and the others lose their locks.
    /// </summary>
    public IPromise PlayUnlockPremiumAnimation(
        ITrophyRewardsCollection trophies, int currentTrophy, int currentStep, int lastPremiumClaimed, bool isOutOfTime)
    {
        var sequence = new Sequence().AppendInterval(_unlockSettings.InitialDelay);
        foreach (var step in trophies.GetPremiumRewards(currentTrophy).Select(row => row.StepNum))
        {
            var card = _upperElements[step];
            // With lastPremiumClaimed 3 and currentStep 4, step 3 becomes Claimed, step 4
            // Available and step 5 Locked, which shows no lock once the track is paid.
            var isClaimed = step <= lastPremiumClaimed;
            var state = StateOf(isClaimed, isReached: step <= currentStep, isPremium: true, isOutOfTime: false);
            // After the end only the claimed cards open, so StateOf can be told that time has not
            // run out. A skipped card still takes its interval.
            if (isClaimed || !isOutOfTime)
                sequence.AppendCallback(() => Open(card.Live(), state));
            sequence.AppendInterval(_unlockSettings.PerItemDelay);
        }
        return sequence.SetTarget(_spawnTransform).Finished();
    }

    /// <summary>
    /// The order of the tests matters: a claim outranks everything, and a reached step stays
    /// Available after the end. Only steps ahead can run out of time.
    /// </summary>
    private static TrophyState StateOf(bool isClaimed, bool isReached, bool isPremium, bool isOutOfTime) =>
        isClaimed ? TrophyState.Claimed
        : isReached ? TrophyState.Available
        : isOutOfTime ? TrophyState.OutOfTime
        : isPremium ? TrophyState.Locked
        : TrophyState.AvailableLocked;

    private void Open(ResourceTrophy? card, TrophyState state)
    {
        // The callback runs later in the sequence, when the card may be gone.
        if (card == null)
            return;
        var opening = state == TrophyState.Claimed ? card.AnimateClaiming(_unlockSettings.ClaimDelay) : card.AnimateUnlocking();
        opening.Done(() => card.UpdateElement(state, isPremiumExists: true));
    }

    private TrophyVerticalGroupElement ColumnOf(int step)
    {
        if (_columns.TryGetValue(step, out var column))
            return column;
        column = _columns[step] = fabric.CreateVerticalGroupElement(_spawnTransform, $"Step{step}");
        _upperElements[step] = fabric.CreateResourceTrophyElement(column.UpperParent, "Premium");
        _bottomElements[step] = fabric.CreateResourceTrophyElement(column.BottomParent, "Free");
        column.SetClaimButtonClick(() => onClaim(step));
        return column;
    }
}
