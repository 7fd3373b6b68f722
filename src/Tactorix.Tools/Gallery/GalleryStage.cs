using System.Numerics;
using Tactorix.Config.Texts;

namespace Tactorix.Tools.Gallery;

/// <summary>The basis of a scene: a camera, the interface's root, and a panel and a canvas for its contents.</summary>
public sealed class GalleryStage
{
    private readonly List<SceneItem> _items = [];

    public GalleryStage(ScriptedInput hand)
    {
        Hand = hand;
        var camera = new SceneItem("Camera") { Tag = "MainCamera" }.Add<Camera>();
        _items.Add(camera.Owner);
        camera.Clear = new Color(0.50f, 0.64f, 0.40f);
        camera.Transform.Position = new(0, 0, -100);
        camera.Owner.Add<WidgetEventCamera>();
        Root = new SceneItem("Root").Add<UIRoot>();
        _items.Add(Root.Owner);
        Panel = new SceneItem("Panel", Root.Owner).Add<Panel>();
        Canvas = new SceneItem("Canvas", Root.Owner).Add<Canvas>();
        camera.Owner.Add<EventSystem>();
    }

    /// <summary>Clears everything away, also the services that the scene has brought.</summary>
    public void Close()
    {
        foreach (var item in _items)
            SceneObject.DestroyNow(item);
        Locator.Reset();
    }

    public ScriptedInput Hand { get; }
    public UIRoot Root { get; }
    public Panel Panel { get; }
    public Canvas Canvas { get; }

    /// <summary>Puts the game's own interface over the stage, with its window manager; from then on its camera counts.</summary>
    public void OpenInterface()
    {
        var camera = Camera.Main!;
        camera.Owner.Tag = "";
        camera.CullingMask = 1;
        _items.Insert(0, Blueprint.Clone(Resources.Load<SceneItem>("Blueprints/Main/Interface")!));
        Localization.instance.ReadCompiled(Path.Combine(Folders.Data, "texts", "en"));
    }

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

    /// <summary>Puts a copy of a blueprint on the canvas, counted from its middle.</summary>
    public RectTransform Lay(string blueprint, float x, float y, SceneNode? parent = null)
    {
        var template = Resources.Load<SceneItem>("Blueprints/CanvasElements/" + blueprint)
            ?? throw new ArgumentException($"There is no canvas element \"{blueprint}\".");
        var rect = (RectTransform)Blueprint.Clone(template, (parent.Live() ?? Canvas).Transform).Transform;
        rect.AnchoredPosition = new(x, y);
        return rect;
    }

    /// <summary>A text with an outline, on the canvas.</summary>
    public CanvasText Write(string text, float x, float y, float size = 28, SceneNode? parent = null)
    {
        var label = Lay("Text", x, y, parent).Get<CanvasText>()!;
        label.Text = text;
        label.FontSize = size;
        return label;
    }

    /// <summary>A line of small text, to name what is shown.</summary>
    public LabelWidget Note(string text, float x, float y)
    {
        var label = new SceneItem("Note", Panel.Owner).Add<LabelWidget>();
        label.BitmapFont = Resources.Load<Font>("Fonts/Body");
        label.FontSize = 13;
        label.Overflow = LabelOverflow.Resize;
        label.Color = new Color(0.17f, 0.07f, 0.22f);
        label.Text = text;
        label.Transform.LocalPosition = new Vector3(x, y, 0);
        return label;
    }
}
