using System.Numerics;
using Tactorix.Ui.Framework;

namespace Tactorix.Meta.Guilds.Screens;

/// <summary>All badges, by the names of their templates.</summary>
public static class GuildBadgesLoader
{
    public const string EMPTY_BADGE = "GuildBadge_Container_1";

    private const string Folder = "Blueprints/UIElements/Guild/Badges";

    /// <summary>The badge of a place that no guild holds.</summary>
    public const string NO_GUILD_BADGE = "Badge_void_war_map";

    /// <summary>Guilds can't choose these.</summary>
    private static readonly string[] ExcludingForShowGuilds = ["GuildBadge_Container", EMPTY_BADGE, NO_GUILD_BADGE];

    private static OrderedDictionary<string, GuildBadge>? _badges;

    /// <summary>For a new guild.</summary>
    public static string GetRandomBadgename => Choosable.GetRandom(_ => true) ?? "";

    private static OrderedDictionary<string, GuildBadge> Badges =>
        _badges is { Count: > 0 } known && known.GetAt(0).Value != null ? known : Load();

    private static List<string> Choosable => [.. Badges.Keys.Except(ExcludingForShowGuilds)];

    public static void Init() => Load();

    /// <summary>The empty badge without a name, and the default one for a name that isn't known.</summary>
    public static GuildBadge GetBadgeBlueprintByName(string? badge_name)
    {
        if (string.IsNullOrEmpty(badge_name))
            return Badges[EMPTY_BADGE];
        if (Badges.TryGetValue(badge_name, out var badge))
            return badge;
        Log.Warning($"Badge with name {badge_name} does not exists");
        return Badges[GetDefaultBadgeName()];
    }

    public static string GetDefaultBadgeName() => Choosable[0];

    /// <summary>Starts over after the last badge, and after an unknown one.</summary>
    public static string GetNextBadgeByName(string badge_name) =>
        Choosable is var names && names.IndexOf(badge_name) is var at ? names[(at + 1) % names.Count] : "";

    public static string GetPrevBadgeByName(string badge_name) =>
        Choosable is var names && names.IndexOf(badge_name) is var at ? names[(at < 1 ? names.Count : at) - 1] : "";

    public static GuildBadge InstantiateBadgeByName(
        string? badge_name, Transform b_parent, Vector3 b_position, Vector3 b_scale, bool showAllMode, bool select)
    {
        var template = GetBadgeBlueprintByName(badge_name);
        var badge = b_parent.Owner.AddChild(template.Owner).Get<GuildBadge>()!;
        badge.Name = template.Name;
        badge.Transform.LocalPosition = b_position;
        badge.Transform.LocalScale = b_scale;
        badge.ShowAllMode = showAllMode;
        badge.Select = select;
        return badge;
    }

    /// <summary>Puts a badge into a container, in place of whatever is there.</summary>
    public static GuildBadge ShowBadge(string? badge_name, SceneItem container, bool showAllMode = false)
    {
        container.Transform.RemoveChilds();
        return InstantiateBadgeByName(badge_name, container.Transform, Vector3.Zero, Vector3.One, showAllMode, select: false);
    }

    /// <summary>Those that a guild can choose.</summary>
    public static List<GuildBadge> GetAllBadgesBlueprints() => Choosable.ConvertAll(name => Badges[name]);

    private static OrderedDictionary<string, GuildBadge> Load()
    {
        var templates = new List<SceneItem>();
        Resources.LoadAll(Folder, templates);
        return _badges = new(templates.Select(template => KeyValuePair.Create(template.Name, template.Get<GuildBadge>()!)));
    }
}
