/*
 * Keeps one shared menu that opens beside a row and offers the actions that the player's role
 * allows for that entry. Show stores the row's data and callback, then starts a routine that picks
 * the buttons, measures them off screen and places the menu. The clicks are bound once in
 * OnStarted and read the stored data when they happen, so the same menu serves each row in turn. A
 * click usually passes a permission check in Try, sends its request through Do, and ends with the
 * menu hidden by Bind. Server errors come back through Answer or AnswerQuietly.
 */
using System.Collections;
using System.Numerics;
using Tactorix.Config.Texts;
using Tactorix.Net;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Guilds.Screens;

/// <summary>The menu beside a row of the guild's list, with the actions for that entry.</summary>
public sealed class GuildMemberHint : SceneNodeExt
{
    private const string Template = "Blueprints/UIElements/Guild/GuildMemberHint";
    private const float ScreenMargin = 10, Tolerance = 5;
    private const int FlyTextDepth = 150;

    private static GuildMemberHint? _instance;

    // From the blueprint.
    private WidgetGrid ButtonsGrid = null!;
    private BoxCollider BlockCollider = null!;
    private ChangeStateButton InviteButton = null!, BlacklistButton = null!,
        AcceptButton = null!, DeclineButton = null!, PromoteButton = null!, DemoteButton = null!;
    private ChangeStateButton ExpelButton = null!, SetGmButton = null!, LeaveButton = null!, ShowInfoButton = null!;
    private SpriteWidget Background = null!;
    private SceneItem UpArrow = null!, BottomArrow = null!;
    /// <summary>
    /// In units of the layer; both are multiplied by Unit before they are added to a world
    /// position.
    /// </summary>
    private Vector2 offset = new(30, 30), offsetIfBottom = new(-3, -45);
    private float yTrashOffset = 2000, Margin = 24;

    /// <summary>
    /// Set by Show before the buttons are chosen. The casts in OnStarted rely on each button being
    /// offered only for the matching kind of entry: requests, recruits or members.
    /// </summary>
    private GuildPlayerData Data = null!;
    private Action? OnUpdate;

    public static GuildMemberHint instance => _instance != null ? _instance : LoadInstance();

    private static GuildsModule Guilds => GuildsModule.instance;

    private bool IsMyGuild => Guilds.InGuild() && Guilds.IsMyGuild(Data.GuildId);

    /// <param name="position">In the world.</param>
    /// <param name="onUpdate">Runs when something has changed in the guild.</param>
    public static void Show(GuildPlayerData data, Vector3 position, Action? onUpdate)
    {
        var hint = instance;
        hint.Data = data;
        hint.OnUpdate = onUpdate;
        // Data must be in place first, because the routine chooses the buttons from it.
        Initializer.instance.RunRoutine(hint.InitQueue(position + new Vector3(hint.offset, 0) * hint.Unit));
    }

    public static void TryHide()
    {
        // Looks at the field and not at the instance property, which would create the menu only to
        // hide it.
        if (_instance != null && _instance.Owner.ActiveSelf)
            _instance.Hide();
    }

    public void Hide() => Owner.SetActive(false);

    protected override void OnStarted()
    {
        // The permission is checked at the click, not when the menu opens. Arguments are evaluated
        // from left to right, so the check has filled reason before it is passed on.
        Bind(AcceptButton, () =>
            Try(Guilds.CanAcceptRequests(out var reason), reason, "cant accept request: ", () =>
                Guilds.AcceptRequest((GuildRequestData)Data, Answer)));
        Bind(DeclineButton, () => Try(
            Guilds.CanDeclineRequests(out var reason), reason, "cant decline request: ",
            () => Guilds.DeclineRequest((GuildRequestData)Data, AnswerQuietly), isQuiet: true));
        Bind(InviteButton, () =>
            Try(Guilds.CanSendInvites(out var reason), reason, "cant send invite: ", () =>
                Guilds.SendInvite((GuildRecruitData)Data, Answer)));
        // This request answers with four values, of which only the error matters here, so it is
        // adapted to the shape of Answer.
        Bind(BlacklistButton, () => Try(
            Guilds.CanBlackListRecruit(out var reason), reason, "cant blacklist recruit: ",
            () => Guilds.BlackListRecruit((GuildRecruitData)Data, (_, _, _, error) => Answer(null, null, error))));
        Bind(PromoteButton, Promote);
        Bind(DemoteButton, () =>
            Try(Guilds.CanDemote(Data.Role, out var reason), reason, "cant demote. reason: ", () =>
                Guilds.DemoteMember((GuildMemberData)Data, Answer)));
        Bind(ExpelButton, () =>
        {
            if (Data.ShowExpel(Guilds.GetMyGuildRole())) // it may have changed since the menu opened
                Do(() => Guilds.ExpelMember((GuildMemberData)Data, Answer));
        });
        Bind(SetGmButton, () => Do(() => Guilds.SetGuildMaster((GuildMemberData)Data, (guild, player, error) =>
        {
            // Errors are handled first. The edit button is refreshed only on success, and only if
            // the guild window exists already, so that the answer does not create it.
            Answer(guild, player, error);
            if (error.noError && GuildWindow.IsInstantiated())
                GuildWindow.instance.UpdateEditButton();
        })));
        Bind(LeaveButton, Leave);
        Bind(ShowInfoButton, () => { });
    }

    protected override void OnFrame()
    {
        // A press or a scroll outside closes the menu; inside, it is left to the buttons.
        if ((Input.PrimaryDown || Input.ScrollDelta != Vector2.Zero) && !IsPointerInside())
            Hide();
    }

    private static Vector3 Pointer => Initializer.GetUIRoot(LayerName.GUI).Camera!.ScreenToWorld(new(Input.Pointer, 0));

    /// <summary>How long a unit of the layer is in the world.</summary>
    private float Unit => Transform.LossyScale.X / Transform.LocalScale.X;

    private static GuildMemberHint LoadInstance()
    {
        _instance = Blueprint.Clone(
            Resources.Load<SceneItem>(Template)!, Initializer.GetUIRoot(LayerName.GUI).Transform).Get<GuildMemberHint>()!;
        // Stays hidden until InitQueue has something to show.
        _instance.Hide();
        return _instance;
    }

    /// <summary>
    /// Hides the menu after each bound action, also when the action was refused.
    /// </summary>
    private void Bind(ChangeStateButton button, Action action) => ButtonEventListener.AddFunctionToButton(button, () =>
    {
        action();
        Hide();
    });

    /// <summary>Lays the menu out of sight, measures it, and shows it where there is room.</summary>
    private IEnumerator InitQueue(Vector3 position)
    {
        InitButtons();
        // The menu has to be active to be laid out, so it spends that frame far above its place,
        // by 2000 units with the default offset, where its unfinished state is not seen.
        Transform.Position = position + new Vector3(0, yTrashOffset * Unit, 0);
        Owner.SetActive(true);
        ButtonsGrid.Reposition();
        yield return null;
        // The menu may have been destroyed during the frame that was waited.
        if (this == null)
            yield break;
        // The background must fit the buttons before the next steps, because CheckForOutOfScreen
        // measures the whole menu at its intended place.
        Stretch();
        Transform.Position = position;
        CheckForOutOfScreen(position);
    }

    private void InitButtons()
    {
        var (role, mine) = (Guilds.GetMyGuildRole(), IsMyGuild);
        Show(AcceptButton, mine && Data.ShowAccept(role));
        Show(DeclineButton, mine && Data.ShowDecline(role));
        Show(InviteButton, mine && Data.ShowInvite(role));
        Show(BlacklistButton, mine && Data.ShowBlackList(role));
        Show(PromoteButton, mine && Data.ShowPromote(role));
        Show(DemoteButton, mine && Data.ShowDemote(role));
        Show(ExpelButton, mine && Data.ShowExpel(role));
        Show(SetGmButton, mine && Data.ShowSetGM(role));
        // Depends only on the entry being the player's own; the other buttons above also need the
        // list to be that of the player's guild.
        Show(LeaveButton, Data.IsMe);

        static void Show(ChangeStateButton button, bool isShown) => button.Owner.SetActive(isShown);
    }

    private void Stretch()
    {
        // The margin is shared by both sides: buttons of 160 x 200 with a margin of 24 give a
        // background of 184 x 224, so 12 on each side. The collider gets the same size, and
        // IsPointerInside tests against it.
        var buttons = WidgetTools.RelativeBounds(Transform, ButtonsGrid.Transform);
        (Background.Width, Background.Height) = ((int)(buttons.Size.X + Margin), (int)(buttons.Size.Y + Margin));
        Background.Transform.LocalPosition = buttons.Center with { Z = 0 };
        BottomArrow.Transform.LocalPosition = new(0, buttons.Center.Y - Background.Height / 2f, 0);
        BlockCollider.Center = buttons.Center with { Z = 0 };
        BlockCollider.Size = new(Background.Width, Background.Height, 0);
    }

    /// <summary>Turns the menu upwards where it would leave the screen below.</summary>
    private void CheckForOutOfScreen(Vector3 position)
    {
        var bounds = WidgetTools.AbsoluteBounds(Transform);
        // Without a camera the edge lies infinitely low for practical purposes, so the menu is not
        // turned.
        var edge = Initializer.UiCamera.Live()?.ScreenToWorld(Vector3.Zero).Y ?? float.MinValue;
        // The gap to the lower edge is converted to layer units and the menu turns when it is
        // under 10 - 5 = 5. A gap of 8 gives 2 and stays; a gap of 3 gives 7 and turns.
        var isOut = ScreenMargin - (bounds.Min.Y - edge) / Unit > Tolerance;
        // The height comes from world bounds already, so only the offsets are multiplied by Unit.
        if (isOut)
            Transform.Position = position + new Vector3(offsetIfBottom.X * Unit, bounds.Size.Y + offsetIfBottom.Y * Unit, 0);
        UpArrow.SetActive(!isOut);
        BottomArrow.SetActive(isOut);
    }

    private bool IsPointerInside()
    {
        var at = Transform.ToLocal(Pointer);
        // The pattern always matches; it only gives the distance from the centre a name. Half the
        // size on each axis is the limit, and Z is ignored.
        return Vector3.Abs(at - BlockCollider.Center) is var away
            && away.X <= BlockCollider.Size.X / 2 && away.Y <= BlockCollider.Size.Y / 2;
    }

    private void Try(bool isAllowed, MvlError reason, string refusal, Action action, bool isQuiet = false)
    {
        if (isAllowed)
        {
            Do(action);
            return;
        }
        if (!isQuiet)
            GuildUtils.HandleGuildError(reason);
        // Quiet refusals are logged too; only the message to the player is left out.
        Log.Error(refusal + reason.title);
    }

    private void Do(Action action)
    {
        action();
        // Runs as soon as the request has been started, without waiting for its answer. Answer
        // runs it again if the server reports an error.
        OnUpdate?.Invoke();
    }

    private void Answer(GuildData? guild, GuildMemberData? player, MvlError error)
    {
        if (error.noError)
            return;
        GuildUtils.HandleGuildError(error);
        OnUpdate?.Invoke();
    }

    private void AnswerQuietly(MvlError error)
    {
        if (!error.noError)
            OnUpdate?.Invoke();
    }

    private void Promote()
    {
        var isAllowed = Guilds.CanPromote(Data.Role, out var reason);
        // A full set of officers gets a short text at the pointer instead of the general error
        // handling. The text is made on the window manager, since Bind hides this menu right
        // afterwards.
        if (reason.errorType == ErrorType.MaxOfficersReached)
            FlyText.MakeFlyingText(
                WindowManager.instance, WindowManager.instance.Transform.ToLocal(Pointer),
                Localization.Localize("#members_hint_max_officers_reached"), Vector3.One, customDepthModifier: FlyTextDepth);
        else
            Try(isAllowed, reason, "cant promote. reason: ", () => Guilds.PromoteMember((GuildMemberData)Data, Answer));
    }

    private static void Leave()
    {
        GuildWindow.instance.SetLoadingActive(true);
        // Someone who can disband the guild does that instead of leaving it. The loading state
        // then ends with the answer, whatever it says.
        if (Guilds.CanDisbandGuild)
            Guilds.TryDisband(_ => GuildWindow.instance.SetLoadingActive(false));
        else
            Guilds.LeaveGuild();
    }
}
