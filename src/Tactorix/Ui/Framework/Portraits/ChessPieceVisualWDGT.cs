using System.Globalization;
using System.Numerics;
using Tactorix.Assets.Loaders;
using Tactorix.Meta.Results;
using Tactorix.Player.Leagues;

namespace Tactorix.Ui.Framework.Portraits;

/// <summary>
/// Shows a league's badge in the sprite on its item: a large one from its package, or a small one from the sprite's own atlas. "To width"
/// keeps the width and lets the height follow the picture; "to height" the other way round.
/// </summary>
public sealed class ChessPieceVisualWDGT : SpriteAtlasLoader
{
    /// <param name="moveToConfigPosition">Takes size and place from the league's record instead.</param>
    public void ShowBigSprite(ILeague league, bool scaleToWidth = false, bool scaleToHeight = false, bool moveToConfigPosition = false)
    {
        var piece = ChessPieceVisualMap.GetVisualData(league);
        LoadAtlas(piece.SpriteName + "_big");
        Fit(piece.position, piece.widgetSize, scaleToWidth, scaleToHeight, moveToConfigPosition);
    }

    /// <summary>Loads the picture that was named last.</summary>
    public void ShowSprite(Vector3 position, Vector2 dimensions, bool scaleToWidth, bool scaleToHeight, bool moveToConfigPosition)
    {
        LoadAtlas(loadSpriteName);
        Fit(position, dimensions, scaleToWidth, scaleToHeight, moveToConfigPosition);
    }

    public void ShowSprite(bool scaleToWidth, bool scaleToHeight, bool moveToConfigPosition) =>
        ShowSprite(Vector3.Zero, Vector2.One, scaleToWidth, scaleToHeight, moveToConfigPosition);

    public void ShowSmallSprite(ILeague league, bool scaleToWidth = false, bool scaleToHeight = false)
    {
        var piece = ChessPieceVisualMap.GetVisualData(league);
        Sprite.SpriteName = piece.SpriteName;
        ScaleSpriteIfNeeded(piece.widgetSize, scaleToWidth, scaleToHeight);
    }

    public void ShowIconSprite(ILeague league, bool scaleToWidth = false, bool scaleToHeight = false) =>
        ShowIcon(league.GetSmallIcon(), scaleToWidth, scaleToHeight);

    /// <summary>There is one for each ten leagues.</summary>
    public void ShowGoldIconSprite(ILeague league, bool scaleToWidth = false, bool scaleToHeight = false) =>
        ShowIcon(string.Create(CultureInfo.InvariantCulture, $"chess_small_{(league.GetId() - 1) / 10 + 1}"), scaleToWidth, scaleToHeight);

    /// <summary>Loads nothing until a league is set.</summary>
    protected override void OnStarted()
    {
    }

    private void ShowIcon(string name, bool scaleToWidth, bool scaleToHeight)
    {
        Sprite.SpriteName = name;
        if (scaleToWidth)
            MyUtil.ResizeSpriteByWidth(Sprite);
        if (scaleToHeight)
            MyUtil.ResizeSpriteByHeight(Sprite);
    }

    private void Fit(Vector3 position, Vector2 dimensions, bool scaleToWidth, bool scaleToHeight, bool moveToConfigPosition)
    {
        if (moveToConfigPosition)
        {
            Sprite.Width = (int)dimensions.X;
            Sprite.Height = (int)dimensions.Y;
            Transform.LocalPosition = position;
        }
        else
            ScaleSpriteIfNeeded(dimensions, scaleToWidth, scaleToHeight);
    }

    private void ScaleSpriteIfNeeded(Vector2 dimensions, bool scaleToWidth, bool scaleToHeight)
    {
        if (scaleToWidth)
            Sprite.Height = (int)(dimensions.Y * Sprite.Width / dimensions.X);
        if (scaleToHeight)
            Sprite.Width = (int)(dimensions.X * Sprite.Height / dimensions.Y);
    }
}
