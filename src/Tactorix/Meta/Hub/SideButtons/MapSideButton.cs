/*
 * Wraps the template of one side button: its setters find the child by name and change its
 * picture, label, lock, arrow or pimp. Init must come first, as it stores the name and the two
 * callbacks. From then on updateAction runs in each frame, while signalUpdateAction runs when
 * UpdateButton is called. Both get the button itself, so they can call the setters.
 */
using System.Numerics;
using Tactorix.Ui.Framework;

namespace Tactorix.Meta.Hub.SideButtons;

/// <summary>A round button at the edge of a map. Its controller makes it.</summary>
public sealed class MapSideButton : SceneNodeExt
{
    private const float LargestSide = 100;

    private static readonly Color Locked = new(0.5f, 0.5f, 0.5f, 1);

    /// <summary>
    /// The shine's scale as it was at the first access, kept so that SetBGBlinking can restore it.
    /// </summary>
    private Vector3? _shiningNormalScale;

    /// <summary>Refreshes it in every frame.</summary>
    public Action<MapSideButton>? updateAction { get; set; }

    /// <summary>Called to refresh the button.</summary>
    public Action<MapSideButton>? signalUpdateAction { get; set; }

    public string buttonName { get; private set; } = "";

    /// <summary>
    /// A mere flag for the callbacks to read; nothing in this class animates the shine.
    /// </summary>
    public bool bgBlinking { get; private set; }

    private SpriteWidget Picture => Part<SpriteWidget>("button_icon");

    private Transform Shine
    {
        get
        {
            // The scale is stored before the caller gets the transform and can change it.
            var shine = Part<SpriteWidget>("button_icon_sh").Transform;
            _shiningNormalScale ??= shine.LocalScale;
            return shine;
        }
    }

    public void Init(string name, string iconName, Action<MapSideButton>? updateAction, Action<MapSideButton>? signalUpdateAction)
    {
        buttonName = name;
        this.updateAction = updateAction;
        this.signalUpdateAction = signalUpdateAction;
        SetPicture(iconName);
        SetArrowEnabled(false);
    }

    /// <summary>Shows the picture in its own size, or in the largest that fits.</summary>
    public void SetPicture(string iconName)
    {
        var picture = Picture;
        picture.SpriteName = iconName;
        // Goes back to the picture's own size first, or the limit would be applied to the size of
        // the picture before.
        picture.MakePixelPerfect();
        // A picture of 200 by 150 has an excess of 2 and becomes 100 by 75. One of 80 by 60 stays
        // as it is, since smaller pictures are not enlarged.
        var excess = MathF.Max(picture.Width, picture.Height) / LargestSide;
        if (excess > 1)
            (picture.Width, picture.Height) = ((int)(picture.Width / excess), (int)(picture.Height / excess));
    }

    public void SetArrowEnabled(bool isEnabled) => Transform.Child("ArrowContainer")!.Owner.SetActive(isEnabled);

    public void SetLabel(string text) => Part<LabelWidget>("ButtonText_TF").Text = text;

    /// <summary>
    /// Lock and label exclude each other, and a locked button's picture is tinted grey.
    /// </summary>
    public void SetLockEnabled(bool locked)
    {
        Part<SpriteWidget>("Lock").Owner.SetActive(locked);
        Part<LabelWidget>("ButtonText_TF").Owner.SetActive(!locked);
        Picture.Color = locked ? Locked : Color.White;
    }

    public void SetPimpEnabled(bool isEnabled, string text)
    {
        Part<SpriteWidget>("Pimp").Owner.SetActive(isEnabled);
        Part<LabelWidget>("Pimp_TF").Owner.SetActive(isEnabled);
        Part<LabelWidget>("Pimp_TF").Text = text;
    }

    public void SetBGBlinking(bool isBlinking)
    {
        // A repeated call with the same value must not reset the scale in the middle of a blink.
        if (isBlinking == bgBlinking)
            return;
        bgBlinking = isBlinking;
        // Reading Shine comes before the right side is evaluated and fills the stored scale, so
        // the value can't be null here.
        Shine.LocalScale = _shiningNormalScale!.Value;
    }

    public void UpdateButton() => signalUpdateAction?.Invoke(this);

    protected override void OnFrame() => updateAction?.Invoke(this);

    /// <summary>
    /// A missing child or component throws with its name, instead of a bare null reference later
    /// on.
    /// </summary>
    private T Part<T>(string name)
        where T : class => Transform.Child(name)?.Get<T>()
        ?? throw new InvalidOperationException($"The template of the side buttons has no {name}");
}
