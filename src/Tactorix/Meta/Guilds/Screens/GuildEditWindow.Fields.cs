/*
 * Decides what can be typed into the four text fields and reacts when they, or the auto-accept
 * box, change. InitInputFields wires the fields once, when the window is created; after that, each
 * typed character goes through a validator and each change ends in CheckButtons. A finished guild
 * name is looked up on the server, and the answer is kept as the lock of GuildNameContainer.
 * Settings that the guild's rank hasn't unlocked are put back, and a flying text names the rank
 * that is needed.
 */
using System.Globalization;
using Tactorix.Config.Guilds;
using Tactorix.Config.Texts;
using Tactorix.Meta.Guilds.Requests;

namespace Tactorix.Meta.Guilds.Screens;

// The input rules. Empty fields show a placeholder.
public sealed partial class GuildEditWindow
{
    private const float BesideText = 100;
    private const string MaxCharsKey = "#guild_edit_window_max_chars";

    /// <summary>
    /// The placeholder itself doesn't count as a name.
    /// </summary>
    private static bool IsRightNameInput(string text) => GuildUtils.RightGuildName(text) && text != GuildUtils.NameDefaultLocalize;

    private void InitInputFields()
    {
        var limits = guildConstants.Value!;
        Init(
            GuildName_Input, limits.name_max_length, GuildUtils.NameDefaultLocalize,
            text => IsRightNameInput(text), GuildNameContainer.Owner);
        Init(
            GuildSlogan_Input, limits.slogan_max_length, GuildUtils.SloganDefaultLocalize,
            text => GuildUtils.RightGuildSlogan(text, slogan: true), GuildSloganContainer);
        Init(
            GuildInternalMessage_Input, limits.internal_message_max_length, GuildUtils.InternalMessageDefaultLocalize,
            text => GuildUtils.RightGuildSlogan(text, slogan: false), GuildInternalMessageContainer);
        // NumberStyles.None accepts digits only, so a sign, a space or a separator is refused, and
        // so is a number too large for an int, such as 2147483648.
        Init(
            MinMightCount_Input, limits.might_max_length, GuildUtils.MinMightDefaultText,
            text => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out _), null);
        // The lock belongs to the name that was looked up, so it goes as soon as the text changes.
        GuildName_Input.OnChange += () => GuildNameContainer.SetLocked(false);
        GuildName_Input.OnSelect += OnGuildNameSelected;
        MinMightCount_Input.OnSelect += OnMinMightSelected;
    }

    /// <param name="place">
    /// Shows that the field is full. Without it (for the might) a message appears when the player types another character.
    /// </param>
    private void Init(WidgetInput input, int limit, string placeholder, Func<string, bool> isRight, SceneItem? place)
    {
        // The might gets no limit here, because its validator must still see the extra character
        // to show the message.
        input.CharacterLimit = place == null ? 0 : limit;
        input.DefaultText = placeholder;
        input.Validator = (text, at, next) =>
        {
            if (place == null && text.Length >= limit)
            {
                TryShowFlyText(MinMightCountContainer, GuildUtils.SHIFT_FLY_TEXT_X, Filled(MaxCharsKey, GuildUtils.MAX_MINMIGHT));
                return '\0';
            }
            // Judges the whole text as it would be after the insertion: "12" with '-' at 1 becomes
            // "1-2" and is refused. Returning '\0' drops the character.
            return isRight(text.Insert(Math.Min(at, text.Length), next.ToString())) ? next : '\0';
        };
        input.OnChange += () =>
        {
            if (place != null && input.Value.Length >= limit)
                TryShowFlyText(place, BesideText, Filled(MaxCharsKey, limit));
            CheckButtons();
        };
    }

    private static string Filled(string key, int value) => Localization.Localize(key).Replace("%val%", Text(value));

    /// <summary>A new name is looked up when the player has finished it.</summary>
    private void OnGuildNameSelected(bool isSelected)
    {
        var name = GuildName_Input.Value;
        if (isSelected)
            lastInputText = name;
        else if (name != lastInputText && IsRightNameInput(name) && name != Guilds.GetGuild()?.name)
            GuildsHandler.Instance.CheckUniqueGuildName(name, (exists, error) =>
            {
                // The answer may come late. It counts only if the field still holds the name that
                // was asked about.
                if (this == null || !error.noError || GuildName_Input.Value != name)
                    return;
                GuildNameContainer.SetLocked(exists);
                CheckButtons();
            });
        else
            UpdateCreateButton(wait: false);
    }

    private void OnMinMightClick()
    {
        if (_curGuildStatic.unlock_min_might)
            MinMightCount_Input.IsSelected = true;
        else
            TellLock(MinMightCountContainer, "#guild_min_might_disable", GuildRanksDataHelper.GetRankUnlockedMinMight());
    }

    private void OnMinMightSelected(bool isSelected)
    {
        // Covers a field that gets selected directly. It is deselected first, and OnMinMightClick
        // then only shows the message, since the rank is still locked.
        if (isSelected && !_curGuildStatic.unlock_min_might)
        {
            MinMightCount_Input.IsSelected = false;
            OnMinMightClick();
        }
        CheckButtons();
    }

    private void OnCheckBoxChanged()
    {
        if (!_curGuildStatic.unlock_auto_accept && !disableFlyText)
        {
            // Putting the box back can raise OnChange again; the flag stops that inner call from
            // flipping it once more. It has to be off again before TellLock, which shows nothing
            // while it is set.
            disableFlyText = true;
            AutoAccept_CheckBox.Value = !AutoAccept_CheckBox.Value; // it stays as it was
            disableFlyText = false;
            TellLock(AutoAccept_CheckBoxContainer, "#guild_auto_invite_checkbox_disable", GuildRanksDataHelper.GetRankUnlockedAutoAccept());
        }
        CheckButtons();
    }

    private void TellLock(SceneItem place, string key, int rank) => TryShowFlyText(place, GuildUtils.SHIFT_FLY_TEXT_X, Filled(key, rank));
}
