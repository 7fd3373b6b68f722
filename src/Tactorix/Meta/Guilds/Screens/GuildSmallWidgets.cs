using System.Globalization;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework;

namespace Tactorix.Meta.Guilds.Screens;

/// <summary>The heading of a section, on a coloured tape.</summary>
public sealed class GuildItemDivider : SceneNodeExt
{
    // From the blueprint.
    private LabelWidget Divider_TF = null!;
    private SpriteWidget Divider_BG = null!;

    public void Init(string title, Color tapeColor)
    {
        Localization.Localize(Divider_TF, title);
        Divider_BG.Color = tapeColor;
    }

    public void CopyStateFrom(GuildItemDivider another) => Init(another.Divider_TF.Text, another.Divider_BG.Color);
}

/// <summary>A guild's badge, and how strong it is in a war.</summary>
public sealed class GuildPowerIcon : SceneNodeExt
{
    // From the blueprint.
    private SceneItem GuildBadgeContainer = null!;
    private LabelWidget Power_TF = null!;
    private SpriteWidget? Top;

    private string _initedGuildIcon = "";

    /// <param name="guildIcon">Empty for a place that no guild holds.</param>
    public void Init(string? guildIcon, int power, bool isBig, bool isTop)
    {
        Power_TF.Text = Localization.Localize("#guild_war_power").Replace("%val%", power.ToString(CultureInfo.InvariantCulture));
        if (Top != null)
            Top.Owner.SetActive(isTop);
        var icon = string.IsNullOrEmpty(guildIcon) ? GuildBadgesLoader.NO_GUILD_BADGE : guildIcon;
        if (icon == _initedGuildIcon)
            return;
        _initedGuildIcon = icon;
        GuildBadgesLoader.ShowBadge(icon, GuildBadgeContainer, isBig);
    }
}

/// <summary>Lets effects begin together, at the next full period.</summary>
public sealed class GuildBoostEffectSynchronizer : SceneNode
{
    private static GuildBoostEffectSynchronizer? instance;

    private readonly List<SceneItem> activateQueue = [];
    private float timer;

    /// <summary>The period, in seconds.</summary>
    public float EffectTime { get; set; } = 1;

    public static void AddToQueue(SceneItem effect) => instance.Live()?.activateQueue.Add(effect);

    protected override void OnStarted() => instance = this;

    protected override void OnFrame()
    {
        timer += Time.Delta;
        if (timer < EffectTime)
            return;
        timer -= EffectTime;
        Synchronize();
    }

    /// <summary>Starts the waiting effects at once.</summary>
    public void Synchronize()
    {
        foreach (var effect in activateQueue)
        {
            if (effect != null)
                effect.SetActive(true);
        }
        activateQueue.Clear();
    }
}

/// <summary>Marks the place of the guild's chat in a template.</summary>
/// <remarks>Not used yet. For a guild's page with a chat.</remarks>
public sealed class GuildChatController : SceneNodeExt;
