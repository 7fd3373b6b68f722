/*
 * Shows what the next guild rank costs and brings, and carries out the upgrade for a player who
 * may edit the guild. The static entry point stores the guild, and Show redraws everything from it
 * through Init. A click on the upgrade button leads to Upgrade, which sends the request and, on
 * success, starts AnimQueue. That routine replaces the old values item by item, then the level,
 * and opens the congratulations window, whose callback redraws the window. The flag animInProgress
 * blocks further clicks from the request until that callback, a failure or a new Show.
 */
using System.Collections;
using System.Globalization;
using Tactorix.Assets.Sounds;
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Counters;
using Tactorix.Ui.Framework.Labels;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Guilds.Screens;

/// <summary>Lets the guild's master raise it to the next rank.</summary>
public sealed class GuildUpgradeWindow : WindowScriptCore<GuildUpgradeWindow>
{
    private const int FlyTextDepth = 90;

    private readonly Pulse _pulse = new();

    // From the blueprint.
    private SceneItem CloseButton = null!, BgButton = null!, ValueContainer = null!;
    private LabelWidget Price_TF = null!, CurrentLevel_TF = null!, NextLevel_TF = null!;
    private SpriteWidget LevelsArrow = null!;
    private ILabelElement GuildName_TF = null!;
    private ChangeStateButton UpgradeGuildButton = null!;
    private List<GuildUpgradeItem> GuildUpgradeItems = [];
    private AutoResourceContainer Influence = null!;
    private string MusicName = "int_level_up";
    private float AllAnimDelay = 0.2f, CongratWindowDelay = 0.2f, ScaleMult = 1.2f, AnimDurationTo = 0.15f, AnimDurationOut = 0.15f;
    private Ease EaseIn = Ease.OutQuad, EaseOut = Ease.InQuad;

    /// <summary>
    /// The ranks of myGuild and the one after it. A null nextData means that there is no further
    /// rank, and the drawing code takes it so throughout.
    /// </summary>
    private GuildStaticData? curData, nextData;
    private GuildData myGuild = null!;
    private Action? onClose;
    private bool animInProgress;

    private static GuildsModule Guilds => GuildsModule.instance;

    public static void ShowGuildUpgradeWindow(Action? onCloseAction)
    {
        if (Guilds.GetGuild() is not { } guild)
            return;
        // Stored before the window is shown, because Show draws from myGuild. Without a guild
        // nothing is opened.
        instance.myGuild = guild;
        instance.onClose = onCloseAction;
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false);
    }

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        // A flag left set by an upgrade that did not reach its end would otherwise keep the button
        // from reacting.
        animInProgress = false;
        Init();
        base.Show(onAnimation);
    }

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(CloseButton, CloseButtonClick);
        ButtonEventListener.AddFunctionToButton(BgButton, CloseButtonClick);
        ButtonEventListener.AddFunctionToButton(UpgradeGuildButton, OnUpgradeGuildButtonClick);
    }

    private void Init()
    {
        // Must come first: the level, the button and the items are all drawn from the ranks found
        // here.
        InitData();
        InitLevel();
        GuildName_TF.text = myGuild.name;
        UpdateProgressBar(myGuild);
        GuildUpgradeItems.ForEach(item => item.Owner.SetActive(nextData != null));
        if (nextData == null)
            return;
        Price_TF.Text = nextData.upgrade_value.ToString(CultureInfo.InvariantCulture)
            + UserResourcesUtil.GetResourceTextSprite(nextData.upgrade_resource);
        // Passed by reference through the loop, so that each item without a change of its own
        // takes another entry from the end of the earlier stats.
        var offset = 1;
        for (var i = 0; i < GuildUpgradeItems.Count; i++)
            InitItem(i, ref offset);
        Influence.UpdateForced(0, animate: false, useEffect: false);
    }

    private void InitData() => (nextData, curData) = (GuildUtils.FindRank(myGuild.rank + 1), GuildUtils.FindRank(myGuild.rank));

    private void InitLevel()
    {
        CurrentLevel_TF.Text = myGuild.rank.ToString(CultureInfo.InvariantCulture);
        LevelsArrow.Owner.SetActive(nextData != null);
        NextLevel_TF.Owner.SetActive(nextData != null);
        if (nextData != null)
            NextLevel_TF.Text = (myGuild.rank + 1).ToString(CultureInfo.InvariantCulture);
    }

    private void InitItem(int index, ref int offset)
    {
        var data = GetDataByIndex(index, out var disable, offset);
        if (disable)
            offset++;
        GuildUpgradeItems[index].Init(data, disable);
    }

    /// <summary>First what changes with the next rank, then what the guild has had before.</summary>
    /// <param name="offset">Counts the latter, from 1.</param>
    private GuildUpgradeData GetDataByIndex(int index, out bool disable, int offset)
    {
        // After an upgrade to the last rank AnimQueue still asks for data while nextData is null.
        // Comparing the rank with itself then stands in for the missing comparison.
        var changes = GuildsModule.GetStatsDiff(curData!, nextData ?? curData!);
        disable = index >= changes.Count;
        if (!disable)
            return changes[index];
        var all = GuildsModule.GetStatsDiff(GuildUtils.FindRank(1)!, nextData ?? curData!);
        // Read from the end. With 2 changes, 5 entries in all and 4 items, items 0 and 1 take the
        // changes, item 2 takes all[4] and item 3 takes all[3]. An offset beyond the count stays
        // at the first entry.
        return all[Math.Max(0, all.Count - offset)];
    }

    /// <summary>The button: locked without the right or a next rank, chosen while there is too little influence.</summary>
    private void UpdateProgressBar(GuildData guild)
    {
        var canUpgrade = nextData != null && Guilds.CanEditGuild();
        UpgradeGuildButton.SetLocked(!canUpgrade);
        // Influence equal to the price is enough: at a price of 500 the button is chosen at 499
        // and not at 500. The order of the condition matters, as canUpgrade guarantees that
        // nextData is not null.
        UpgradeGuildButton.SetChosen(canUpgrade && guild.influence < nextData!.upgrade_value);
    }

    private void CloseButtonClick()
    {
        onClose?.Invoke();
        WindowManager.HideWindow(NAME);
    }

    private void OnUpgradeGuildButtonClick()
    {
        if (animInProgress)
            return;
        // The missing right gets its own text and is checked first, because it also locks the
        // button. What is left for the next branch is a missing next rank or too little influence.
        if (!Guilds.CanEditGuild())
            Tell("#can_not_upgrade_guild_not_enough_rights");
        else if (UpgradeGuildButton.lockedState || UpgradeGuildButton.chosenState)
            Tell("#can_not_upgrade_guild");
        else
            Upgrade();

        void Tell(string key) => FlyText.MakeFlyingText(UpgradeGuildButton, Localization.Localize(key), customDepthModifier: FlyTextDepth);
    }

    /// <summary>There is something to celebrate only when the server agrees.</summary>
    private void Upgrade()
    {
        // Set before the request, so that a second click cannot send another one while the answer
        // is awaited.
        animInProgress = true;
        Guilds.UpgradeGuild((guild, _, error) =>
        {
            // The answer may arrive after the window has been destroyed.
            if (this == null)
                return;
            Influence.UpdateForced(0, animate: false, useEffect: false);
            // A window closed in the meantime does not celebrate either. It only frees the button,
            // and the next opening fetches the guild again.
            if (!error.noError || guild == null || !isShown)
            {
                animInProgress = false;
                if (isShown)
                    Init();
                return;
            }
            // Must precede AnimQueue, which looks up the ranks by the new value.
            myGuild = guild;
            SoundManager.Instance.Live()?.Play(MusicName, SoundManager.SoundType.UiSound, Priority.Normal, 1);
            RunRoutine(AnimQueue());
        });
    }

    private IEnumerator AnimQueue()
    {
        yield return Wait.Seconds(AllAnimDelay);
        // From here curData is the rank just reached and nextData the one after it, while the
        // items still show the old values.
        InitData();
        var offset = 1;
        for (var i = 0; i < GuildUpgradeItems.Count; i++)
        {
            var item = GuildUpgradeItems[i];
            // ShowAnim still comes from the drawing before the upgrade, so the items that swell
            // are those announced as changes.
            if (!item.Owner.ActiveInHierarchy || !item.ShowAnim)
                continue;
            yield return Done(item.StartAnimTweenIn);
            // The content is exchanged while the item is at its largest, between the two halves.
            // The level below is treated in the same way.
            InitItem(i, ref offset);
            yield return Done(item.StartAnimTweenOut);
        }
        yield return Done(then => _pulse.Start(ValueContainer.Transform, ScaleMult, AnimDurationTo, EaseIn, then));
        InitLevel();
        yield return Done(then => _pulse.Start(ValueContainer.Transform, 1, AnimDurationOut, EaseOut, then));
        yield return Wait.Seconds(CongratWindowDelay);
        // The queue has updated only the items and the level. Price and button follow with Init
        // once the callback runs, and only then can the button be used again.
        CongratulationsGuildWindow.ShowCongratulationsGuildWindow(CongratulationsGuildWindowState.UpLevel, myGuild, () =>
        {
            animInProgress = false;
            Init();
        });
    }

    /// <summary>
    /// Turns an animation with a completion callback into something a routine can yield. It also
    /// works if the callback runs at once, since the wait looks at the flag and not at the moment
    /// of the call.
    /// </summary>
    private static object Done(Action<Action> begin)
    {
        var isDone = false;
        begin(() => isDone = true);
        return Wait.Until(() => isDone);
    }
}
