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
}

public sealed class SOChessPieceVisualMap : SettingsAsset
{
    private readonly List<ChessPieceVisualData> _allChessPieces = [];

    public IReadOnlyList<ChessPieceVisualData> GetChessPieceVisuals() => _allChessPieces;
}

public static class ChessPieceVisualMap
{
    /// <summary>Fails for a league that "ChessPieceMap" lacks.</summary>
    public static ChessPieceVisualData GetVisualData(ILeague league) =>
        Resources.Load<SOChessPieceVisualMap>("ChessPieceMap")!.GetChessPieceVisuals().FirstOrDefault(piece => piece.ConfigName == league.GetIcon())
        ?? throw new KeyNotFoundException($"ChessPieceMap has no entry for {league.GetIcon()}");
}
