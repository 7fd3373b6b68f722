/*
 * Shows one sprite on the stage's root, splitting the name at its last slash so that the atlas
 * part may hold slashes itself; a missing atlas or sprite gives false.
 */
namespace Tactorix.Tools.Previews;

internal sealed class SpritePreview : IPreviewKind
{
    public (string, string) Help => ("ui/icon_coin", "a sprite, by its atlas and name");

    public bool Show(string name, Stage stage)
    {
        var slash = name.LastIndexOf('/');
        if (slash < 0 || Resources.Load<SpriteAtlas>("Atlases/" + name[..slash]) is not { } atlas
            || atlas.GetSprite(name[(slash + 1)..]) is not { } sprite)
            return false;
        stage.Root.Add<SpriteRenderer>().Sprite = sprite;
        return true;
    }
}
