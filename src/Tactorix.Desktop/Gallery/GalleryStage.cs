using System.Numerics;

namespace Tactorix.Desktop.Gallery;

/// <summary>What a scene stands on: a camera, the root of the interface and a panel to put things on.</summary>
public sealed class GalleryStage
{
    public GalleryStage(ScriptedInput hand)
    {
        Hand = hand;
        var camera = new SceneItem("Camera") { Tag = "MainCamera" }.Add<Camera>();
        (camera.Clear, camera.Transform.Position) = (new Color(0.50f, 0.64f, 0.40f), new(0, 0, -100));
        camera.Owner.Add<WidgetEventCamera>();
        Root = new SceneItem("Root").Add<UIRoot>();
        Panel = new SceneItem("Panel", Root.Owner).Add<Panel>();
    }

    /// <summary>Clears everything away.</summary>
    public void Close()
    {
        SceneObject.DestroyNow(Root.Owner);
        SceneObject.DestroyNow(Camera.Main!.Owner);
    }

    public ScriptedInput Hand { get; }
    public UIRoot Root { get; }
    public Panel Panel { get; }

    /// <summary>Puts a copy of a blueprint on the panel.</summary>
    public SceneItem Use(string blueprint, float x, float y, SceneNode? parent = null)
    {
        var template = Resources.Load<SceneItem>(blueprint) ?? throw new ArgumentException($"There is no blueprint \"{blueprint}\".");
        var item = Blueprint.Clone(template, (parent.Live() ?? Panel).Transform);
        item.Transform.LocalPosition = new(x, y, 0);
        return item;
    }

    public T Use<T>(string blueprint, float x, float y, SceneNode? parent = null) where T : class =>
        Use(blueprint, x, y, parent).GetInChildren<T>() ?? throw new ArgumentException($"\"{blueprint}\" has no {typeof(T).Name}.");

    /// <summary>A line of small text, to name what is shown.</summary>
    public LabelWidget Note(string text, float x, float y)
    {
        var label = new SceneItem("Note", Panel.Owner).Add<LabelWidget>();
        (label.BitmapFont, label.FontSize, label.Overflow, label.Color) = (Resources.Load<Font>("Fonts/Body"), 13, LabelOverflow.Resize, new Color(0.17f, 0.07f, 0.22f));
        (label.Text, label.Transform.LocalPosition) = (text, new Vector3(x, y, 0));
        return label;
    }
}
