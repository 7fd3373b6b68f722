/*
 * Turns the steps of a gem fund into sorted display data and keeps one pooled element for each.
 * Attach must come before Init, which needs the parent and the animation settings; SetClaimed then
 * updates the list in place, and PushToPool gives the elements back. The element list and the data
 * list run in parallel, so the element at an index shows the data at the same index.
 */
using Tactorix.Journey.Services;

namespace Tactorix.Journey.GemFund;

/// <summary>Keeps the steps in the gem fund's window: the nearest first, the claimed ones last.</summary>
public sealed class GemFundCollectionController(
    IGemFundStepCollection gemFundStepCollection, IGemFundElementFabric elementsFabric, GemFundViewData viewData)
{
    private const float GlowDelayPerElement = 0.1f;

    private readonly List<GemFundElement> _allGemFundElements = [];

    private Transform _elementsSpawnParent = null!;
    private GemFundAnimationSettings _animationSettings = null!;
    private IReadOnlyDictionary<int, IGemFundStep> _allSteps = null!;
    private List<GemFundElementDTO> _elementsData = [];
    private Tween? _appearance;

    public void Attach(Transform elementsSpawnParent, GemFundAnimationSettings animationSettings)
    {
        _elementsSpawnParent = elementsSpawnParent;
        _animationSettings = animationSettings;
    }

    public void Init(
        IReadOnlyList<int> alreadyClaimed, int currentGemFund, int currentProgress,
        bool gemFundBought, IGemFundElementEventReceiver eventReceiver)
    {
        _allSteps = gemFundStepCollection.GetAllSteps(currentGemFund);
        _elementsData = Sorted(_allSteps.Values.Select(step => Describe(step, StateOf(step), currentProgress)));
        SetElementCount(_elementsData.Count);

        // An earlier appearance still running would go on calling AnimateShow on elements that now
        // hold other data.
        _appearance?.Kill();
        var appearance = new Sequence().AppendInterval(_animationSettings.InitialDelay);
        foreach (var (element, data) in _allGemFundElements.Zip(_elementsData))
        {
            element.Init(data, eventReceiver);
            // Each element is filled at once, but its show waits its turn: the third starts after
            // InitialDelay plus two times PerItemDelay.
            appearance.AppendCallback(() => element.AnimateShow()).AppendInterval(_animationSettings.PerItemDelay);
        }
        _appearance = appearance.SetTarget(_elementsSpawnParent);

        // The order of the tests decides. For a step of 10 bosses, a progress of 8 is InProgress
        // whether or not the fund is bought; at 12 it is ReadyToClaim if bought and
        // ReadyToActivate if not. Claimed wins over all of these.
        GemFundElementState StateOf(IGemFundStep step) =>
            alreadyClaimed.Contains(step.Id) ? GemFundElementState.Claimed
            : currentProgress < step.BossesToWin ? GemFundElementState.InProgress
            : gemFundBought ? GemFundElementState.ReadyToClaim
            : GemFundElementState.ReadyToActivate;
    }

    public void SetClaimed(int stepId, int currentProgress)
    {
        // The claimed step moves behind the open ones, so elements from its old place onward may
        // show a different step; hence all are updated, not one. An unknown stepId changes
        // nothing.
        _elementsData = Sorted(_elementsData.Select(data =>
            data.StepId == stepId ? Describe(_allSteps[stepId], GemFundElementState.Claimed, currentProgress) : data));
        foreach (var (element, data) in _allGemFundElements.Zip(_elementsData))
            element.UpdateElement(data);
    }

    public void ShowBuyPremiumEffectOnElements()
    {
        // The glow runs down the list: 0.1 for the first element, 0.2 for the second.
        foreach (var (i, element) in _allGemFundElements.Index())
            element.ShowPremiumGlowEffect((i + 1) * GlowDelayPerElement);
    }

    public void PushToPool()
    {
        // Stopped first, since its callbacks would animate elements that are already back in the
        // pool.
        _appearance?.Kill();
        SetElementCount(0);
        _elementsData.Clear();
    }

    private static List<GemFundElementDTO> Sorted(IEnumerable<GemFundElementDTO> steps) =>
        [.. steps.OrderBy(data => data.State == GemFundElementState.Claimed).ThenBy(data => data.BossesToWin)];

    private GemFundElementDTO Describe(IGemFundStep step, GemFundElementState state, int progress) => new(
        step.Id, step.Reward.RewardCount, step.BossesToWin, state, viewData.GetElementTitle(step.LocKey),
        viewData.GetElementDescr(step.BossesToWin), viewData.GetElementProgress(progress, step.BossesToWin),
        viewData.GetElementButton(state), progress);

    private void SetElementCount(int count)
    {
        // Names continue from the present count: growing from three to five adds Step4 and Step5.
        while (_allGemFundElements.Count < count)
            _allGemFundElements.Add(elementsFabric.CreateGemFundElement(_elementsSpawnParent, $"Step{_allGemFundElements.Count + 1}"));
        // Skip is a lazy view of the list, so the surplus must be handed over before RemoveRange
        // cuts it off.
        elementsFabric.Push(_allGemFundElements.Skip(count));
        _allGemFundElements.RemoveRange(count, _allGemFundElements.Count - count);
    }
}
