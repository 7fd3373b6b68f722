using System.Collections;
using System.Globalization;
using Tactorix.Meta.Heroes;

namespace Tactorix.Meta.Customization.Screens;

/// <summary>What the tabs of hosts and arenas share: their cards come and go one by one, they follow the module
/// while they are shown, and count what the player may use.</summary>
public abstract class CustomizationChoiceTab : CustomizationBaseTab
{
    // From the blueprint.
    private LabelWidget _counter = null!;
    private float showAnimationDelay = 0.05f, showAnimationInterval = 0.05f, hideAnimationDelay, hideAnimationInterval;

    private Routine? _cardsStepper;
    private ICustomizationModule? _followed;

    protected abstract void OnModuleUpdated();

    protected void UpdateCounter(CustomizationType type, int total) =>
        _counter.Text = string.Create(CultureInfo.InvariantCulture, $"{Module.GetAvailableItems(type).Count}/{total}");

    /// <summary>For cards that have been put into their hidden state.</summary>
    protected void ShowCards(IEnumerable<Action> showCard) => StepCards(showCard, showAnimationDelay, showAnimationInterval);

    protected void HideCards(IEnumerable<Action> hideCard)
    {
        if (Owner.ActiveInHierarchy)
            StepCards(hideCard, hideAnimationDelay, hideAnimationInterval);
    }

    protected override void OnEnabled() => (_followed = Module).OnUpdated += OnModuleUpdated;

    protected override void OnDisabled() => _followed?.OnUpdated -= OnModuleUpdated;

    private void StepCards(IEnumerable<Action> cards, float delay, float interval)
    {
        StopRoutine(_cardsStepper);
        _cardsStepper = RunRoutine(Steps());

        IEnumerator Steps()
        {
            if (delay > 0)
                yield return Wait.Seconds(delay);
            foreach (var step in cards)
            {
                step();
                if (interval > 0)
                    yield return Wait.Seconds(interval);
            }
        }
    }
}
