/*
 * Opens and closes a window by animation and checks what can be seen and clicked meanwhile. Show
 * and Hide of SampleWindow just set a trigger on its animator, and IsShown changes later, when
 * OnShown or OnHidden is called. The checks therefore look both at the panel, which the animation
 * changes, and at IsShown, which tells that it has ended.
 */
namespace Tactorix.Tools.Gallery.Widgets;

/// <summary>A window that opens and closes through the events of its animator.</summary>
public sealed class WidgetWindow : GalleryScene
{
    protected override void Build()
    {
        var window = new SceneItem("Window", Stage.Panel.Owner).Add<SampleWindow>();
        var panel = window.Owner.Add<Panel>();
        // The window starts out invisible, and the animation has to raise the alpha.
        panel.Alpha = 0;
        var frame = Stage.Use<SpriteWidget>("Blueprints/UIElements/FeltPanel", 0, 0, panel);
        (frame.Width, frame.Height) = (460, 300);
        Stage.Use("Blueprints/UIElements/Title", 0, 130, panel).GetInChildren<LabelWidget>()!.Text = "A window";
        var text = Stage.Note("Its buttons work as soon as they can be seen.", 0, 20);
        // The note's place now counts from the window's panel, so it moves and scales along.
        text.Transform.SetParent(panel.Transform, keepWorld: false);
        text.Color = new Color(1, 0.98f, 0.94f);
        text.FontSize = 15;
        var close = Stage.Use("Blueprints/UIElements/GreenButton", 0, -90, panel);
        close.GetInChildren<LabelWidget>()!.Text = "Close";
        close.Add<ClickCounter>().Clicked = window.Hide;

        Step("opening", window.Show, 0.1f);
        // Looks in the middle of the animation: something can be seen, but OnShown has not come
        // yet.
        Check("is on its way", () => panel.FinalAlpha > 0 && !window.IsShown);
        Step("a moment later", () => { }, 0.3f);
        Check("has been told that it is shown", () => window.IsShown && panel.Transform.LocalScale.X == 1);
        Step("a click on its button", () => Hand.Click(close.Transform), 0.3f);
        Check("has been told that it is hidden", () => !window.IsShown && panel.FinalAlpha == 0);
        Step("a click where it was", () => Hand.Click(close.Transform));
        // Hiding leaves the button active, so it's the panel's alpha of 0 that must keep the
        // pointer from finding it.
        Check("hits nothing", () => WidgetTools.Hovered == null);
        Step("open again", window.Show, 0.4f);
        Check("is shown", () => window.IsShown);
    }
}

/// <summary>The animator notifies it when showing and hiding have ended.</summary>
public sealed class SampleWindow : SceneNode
{
    public bool IsShown { get; private set; }

    public string Controller { get; set; } = "Animators/Window";

    public void Show() => Animator().SetTrigger("ShowTrigger");

    public void Hide() => Animator().SetTrigger("HideTrigger");

    private Animator Animator()
    {
        // The animator is made on first use and then kept. Controller is read just once, so it has
        // to be set before the first Show or Hide.
        if (Get<Animator>() is { } found)
            return found;
        var animator = Owner.Add<Animator>();
        animator.KeepStateOnDisable = true;
        animator.Controller = Resources.Load<AnimatorController>(Controller);
        return animator;
    }

    /// <summary>
    /// Called by name from the animation, so renaming it would break the window without a compiler
    /// error.
    /// </summary>
    private void OnShown() => IsShown = true;

    private void OnHidden() => IsShown = false;
}
