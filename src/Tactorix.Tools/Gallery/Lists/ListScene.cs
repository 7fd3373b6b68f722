namespace Tactorix.Tools.Gallery.Lists;

/// <summary>A window with a long list of rewards.</summary>
public abstract class ListScene : GalleryScene
{
    protected const int Count = 1000;

    /// <summary>That of the long list.</summary>
    public WidgetScrollView View { get; protected set; } = null!;

    /// <summary>The middle of what it shows.</summary>
    public Transform Middle { get; protected set; } = null!;

    protected override void Build() => Stage.Use("Blueprints/Main/Controls", 0, 0).Add<Initializer>();

    protected Transform Window(string title, float x, int width, int height)
    {
        var window = Stage.Use("Blueprints/UIElements/WindowFrame", x, -6).Transform;
        var felt = window.Child("Felt")!.Get<SpriteWidget>()!;
        (felt.Width, felt.Height) = (width, height);
        window.Child("Title")!.LocalPosition = new(0, height / 2f, 0);
        window.GetInChildren<LabelWidget>()!.Text = title;
        return window;
    }
}
