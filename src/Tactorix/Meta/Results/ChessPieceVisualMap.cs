using System.Numerics;
using Tactorix.Player.Leagues;

namespace Tactorix.Meta.Results;

/// <summary>How the badge of the leagues of one name is shown.</summary>
public sealed record ChessPieceVisualData
{
    /// <summary>The leagues' icon.</summary>
    public string ConfigName { get; init; } = "";

    /// <summary>In the interface's atlas; with "_big" a picture in a package.</summary>
    public string SpriteName { get; init; } = "";

    public Vector2 widgetSize { get; init; }
    public Vector3 position { get; init; }
    public string NameKey { get; init; } = "";

    public float AspectRatio => widgetSize.X / widgetSize.Y;
}

public sealed class SOChessPieceVisualMap : SettingsAsset
{
    private readonly List<ChessPieceVisualData> _allChessPieces = [];
    private Dictionary<string, ChessPieceVisualData>? _chessPieceDict;

    /// <summary>Throws when two entries are for the same icon.</summary>
    internal IReadOnlyDictionary<string, ChessPieceVisualData> ByIcon =>
        _chessPieceDict ??= _allChessPieces.ToDictionary(piece => piece.ConfigName);

    public IReadOnlyList<ChessPieceVisualData> GetChessPieceVisuals() => _allChessPieces;
}

/// <summary>The badge of each league. Every lookup throws for a league whose icon "ChessPieceMap" lacks.</summary>
public static class ChessPieceVisualMap
{
    public static ChessPieceVisualData GetVisualData(ILeague league) =>
        Resources.Load<SOChessPieceVisualMap>("ChessPieceMap")!.ByIcon.GetValueOrDefault(league.GetIcon())
        ?? throw new KeyNotFoundException($"ChessPieceMap has no entry for {league.GetIcon()}");

    public static string GetLeagueIconSprite(ILeague league) => GetVisualData(league).SpriteName;

    public static float GetAspectRatio(ILeague league) => GetVisualData(league).AspectRatio;

    public static Vector2 GetConfigDimensions(ILeague league) => GetVisualData(league).widgetSize;

    public static Vector3 GetConfigPosition(ILeague league) => GetVisualData(league).position;
}
