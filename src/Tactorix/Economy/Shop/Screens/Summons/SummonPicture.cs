/*
 * Shows one picture at a time by its name, loading it on first use and keeping it, switched off,
 * for the next time.
 */
using Tactorix.Ui.Framework;

namespace Tactorix.Economy.Shop.Screens.Summons;

/// <summary>The place on a summon's card for its picture, which is a blueprint with living figures.</summary>
public sealed class SummonPicture : SceneNode
{
    private const string Folder = "Blueprints/Bank/Pictures/";

    private readonly Dictionary<string, SceneItem> _pictures = [];

    public void Show(string pictureName)
    {
        if (!_pictures.ContainsKey(pictureName))
        {
            var picture = Owner.AddChild(Resources.Load<SceneItem>(Folder + pictureName)
                ?? throw new InvalidOperationException("There is no picture " + pictureName));
            MyUtil.SetLayerRecursively(picture, Owner.Layer);
            _pictures.Add(pictureName, picture);
        }
        // This runs for a picture already kept as well, so the one shown before is hidden.
        foreach (var (name, picture) in _pictures)
            picture.SetActive(name == pictureName);
    }
}
