/*
 * Passes the step's text to _topElement, which answers for its description, race and class, and
 * itself looks after the number, lock, frame and effects. Init comes first and hides the frame;
 * ShowUnlock later fades it in and removes the lock.
 */
using System.Globalization;
using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Meta.Results.NewbieBar;

/// <summary>One numbered step of the bar, with the picture of what it opens.</summary>
public sealed class MatchCompletedNewbieBarElement : FadingElement
{
    private const float RewardEffectSeconds = 1;

    // From the blueprint.
    private MatchCompletedBarElementTop _topElement = null!;
    private CanvasImage _frame = null!;
    private CanvasText _numberElement = null!;
    private SceneItem _lockElement = null!, _openedNumberEffect = null!, _openedRewardEffect = null!;
    private CanvasGroup _alpha = null!;
    private Color _unlockColor = Color.White;
    private float _frameAlphaTime = 0.3f;

    public void Init(string input, int number, bool isLocked)
    {
        _topElement.Init(input, isLocked);
        // A step with the ranked text shows no lock here, even while it is locked; _topElement is
        // still told that it is.
        _lockElement.SetActive(isLocked && input != MatchCompletedBarElementTop.RANKED_STRING);
        _numberElement.Text = number.ToString(CultureInfo.InvariantCulture);
        _frame.Owner.SetActive(false);
    }

    public void ShowUnlock()
    {
        _numberElement.Color = _unlockColor;
        _lockElement.SetActive(false);
        FadeIn(_frame, _frame.Color, _frameAlphaTime);
        _topElement.TryToUnlockRaceClassElement();
    }

    /// <param name="state">Whether this is the step that has just been completed.</param>
    public void SetStateForEffect(bool state)
    {
        _topElement.SetStateForEffect(state);
        _openedNumberEffect.SetActive(state);
        _openedRewardEffect.SetActive(state);
        // The reward's effect ends by itself, while the number's stays until the state is set to
        // false. The cell may be gone when the time is up, hence Live.
        if (state)
            Initializer.WaitForSeconds(RewardEffectSeconds, () => _openedRewardEffect.Live()?.SetActive(false));
    }

    public void SetAlpha(float alpha) => _alpha.Alpha = alpha;

    public void SetAlphaToTopElement(float alpha) => _topElement.SetAlphaToTopElement(alpha);

    public string GetMainDescription() => _topElement.GetMainDescription();

    public Race? GetRace() => _topElement.TryGetRaceForMonsters();

    public Class? GetClass() => _topElement.TryGetClassForMonsters();
}
