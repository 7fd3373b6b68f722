/*
 * Runs the timed show of one page of summon rewards, for monsters or for equipment, while the
 * buttons are locked. StartReveal sets the lock and starts the routine, and both kinds of reveal
 * finish in EndPage. There the show either passes straight on to the next page, with the lock
 * still set, or brings up the buttons and lifts it. Being switched off in the middle of a show
 * also lifts the lock.
 */
using System.Collections;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.GameConstants;
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Heroes;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Economy.Shop.Screens.Summons;

// The show of one page. No button works until it has ended, except those of the window that presents a new monster.
public sealed partial class SummonRewardWindow
{
    // From the blueprint.
    private SummonDataAnimation _animationInfo = new();
    /// <summary>
    /// From this rarity up, one monster on the page is enough to make the buttons wait longer.
    /// </summary>
    private Rarity _rarityToGetHigherDelayUnits = Rarity.EPIC;

    private bool _isRevealing;

    protected override void OnDisabled()
    {
        // After a finished show the lock is already lifted, so there is nothing to restore.
        if (!_isRevealing)
            return;
        SetRevealing(false);
        ShowButtons(); // for the return from a window that has covered this one
    }

    /// <summary>
    /// With the constant off, a new monster is treated like a known one and joins the quick row.
    /// </summary>
    private static bool IsPresented(SummonMonsterElement element) => element.IsMonsterNew() && Constants.unlock_monster_unlock;

    private void StartReveal(IEnumerator reveal)
    {
        SetRevealing(true);
        RunRoutine(reveal);
    }

    private void SetRevealing(bool isRevealing)
    {
        _isRevealing = isRevealing;
        ButtonListener.SetAllButtonsInteractive(!isRevealing);
    }

    /// <summary>Known monsters come in a quick row. From the first new one on, each waits for its own turn.</summary>
    private IEnumerator RevealMonsters(List<SummonMonsterElement> elements, bool animateButtons)
    {
        var timing = _animationInfo;
        // Init has left the elements hidden, so this brings the whole page up sealed before the
        // first one opens.
        elements.ForEach(element => element.MakePodium());
        RewardUtils.SetMonstersPresented(elements.Select(element => element.MonsterData.monsterId));
        AudioLibrary.GameUiSounds.SummonCreateMonster();
        yield return Wait.Seconds(timing.beforeStartFxDelay);

        if (elements is [var single])
        {
            yield return ShowAtOnce(single);
            yield return Present(single);
        }
        else
        {
            // The row ends at the first presented monster, even if known ones follow: of known,
            // known, new, known, the first two are quick and the last two wait.
            var quick = elements.TakeWhile(element => !IsPresented(element)).ToList();
            var skipDelay = 0f;
            foreach (var element in elements)
            {
                // These routines run side by side, each started a short delay after the one
                // before, and are not waited for.
                RunRoutine(quick.Contains(element) ? ShowAtOnce(element) : KeepWaiting(element));
                // Keeps the longest wait that the quick monsters still need, less the pause that
                // follows each start. With pauses of 0.2, a monster that needs 1 leaves 0.8; if
                // the next needs 0.3, the larger 0.8 counts and 0.6 is left.
                if (quick.Contains(element))
                    skipDelay = MathF.Max(
                        0, MathF.Max(DelaysOf(element).GoNextMonsterDelay, skipDelay) - timing.startingTheFirstAnimationsDelay);
                yield return Wait.Seconds(timing.startingTheFirstAnimationsDelay);
            }
            yield return Wait.Seconds(skipDelay);
            foreach (var element in elements.Except(quick))
                yield return ShowInTurn(element);
        }

        // Counts start from the lowest rarity, without waiting for the previous one to end. The
        // bar must have been prepared by ShowMonsterWithAnimation, so for quick monsters
        // GoNextMonsterDelay has to leave enough time for MonsterDelay.
        foreach (var element in elements.OrderBy(element => element.GetRarity()))
        {
            yield return Wait.Seconds(timing.characterDelay);
            element.Animate();
        }
        var isHigh = elements.Exists(element => element.GetRarity() >= _rarityToGetHigherDelayUnits);
        yield return EndPage(animateButtons, timing.openAllDelay, isHigh ? timing.buttonDelayAtHigherRarityUnits : timing.buttonDelay);
    }

    private DelayMonsterAnimation DelaysOf(SummonMonsterElement element) => _animationInfo.TryGetDelayMonsterAnimation(element.GetRarity());

    private IEnumerator ShowAtOnce(SummonMonsterElement element)
    {
        element.ShowFxMonster();
        yield return Wait.Seconds(DelaysOf(element).MonsterDelay);
        element.ShowMonsterWithAnimation();
    }

    private IEnumerator KeepWaiting(SummonMonsterElement element)
    {
        element.MakeStartFx();
        yield return Wait.Seconds(DelaysOf(element).StartDelay);
        element.MakeMiddleFx();
    }

    private IEnumerator ShowInTurn(SummonMonsterElement element)
    {
        var delays = DelaysOf(element);
        yield return Wait.Seconds(delays.MiddleDelay);
        element.MakeEndFx();
        yield return Wait.Seconds(delays.EndDelay);
        // This runs beside the routine, so MiddleEndDelay adds nothing to the length of the show.
        // The element may be gone by then, hence Live.
        Initializer.WaitForSeconds(delays.MiddleEndDelay, () => element.Live()?.PushMiddleEffect());
        yield return Wait.Seconds(delays.WindowDelay);
        element.ShowMonsterWithAnimation();
        yield return Present(element);
        yield return Wait.Seconds(_animationInfo.startingTheFirstAnimationsDelay);
    }

    private IEnumerator Present(SummonMonsterElement element)
    {
        if (!IsPresented(element))
            yield break;
        yield return Wait.Seconds(_animationInfo.showNewWindowDelay);
        var isPaused = true;
        AudioLibrary.GameUiSounds.NewUnitUnlocked();
        ButtonListener.SetAllButtonsInteractive(true); // first: a window that comes restores the lock as it has found it
        UnlockMonsterWindow.TryShowUnlockMonsterWindow(element.MonsterData, onHideAction: () => isPaused = false);
        // The show stands still until the window's hide callback clears the flag. The lock returns
        // a frame later, not within that callback.
        yield return Wait.Until(() => !isPaused);
        yield return null;
        ButtonListener.SetAllButtonsInteractive(false);
    }

    private IEnumerator RevealEquipment(List<SummonEquipElement> elements, bool animateButtons)
    {
        var timing = _animationInfo;
        // The faster pace applies when all pages are opened in one go, which is when
        // animateButtons is false.
        var speed = animateButtons ? 1 : Constants.speed_open_all_equip;
        var hasLegendary = false;
        Routine? opening = null;
        foreach (var element in elements)
        {
            if (element.GetRarity() >= ItemRarity.Legendary)
            {
                hasLegendary = true;
                yield return Wait.Seconds(timing.delayBeforeLegendaryItem / speed);
            }
            opening = element.Animate(speed);
            yield return Wait.Seconds(timing.betweenChestsDelay / speed);
        }
        // The chests overlap, and only the last one's routine is waited for.
        yield return opening;
        yield return EndPage(
            animateButtons, (hasLegendary ? timing.openAllDelayWithLegendaryItems : timing.openAllDelay) / speed,
            (hasLegendary ? timing.buttonDelayWithLegendaryOrHigherItems : timing.buttonDelay) / speed);
    }

    private IEnumerator EndPage(bool animateButtons, float nextPageDelay, float buttonDelay)
    {
        // Leaves before the buttons are shown, so they stay locked from page to page. The last
        // page has no rewards left behind it and ends in the normal way.
        if (!animateButtons && _rewards.Count > 0)
        {
            yield return Wait.Seconds(nextPageDelay);
            ShowNextPage(animateButtons: false);
            yield break;
        }
        yield return Wait.Seconds(buttonDelay);
        ShowButtons();
        SetRevealing(false);
    }
}
