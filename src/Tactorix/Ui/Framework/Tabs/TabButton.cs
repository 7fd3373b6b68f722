/*
 * Keeps the look and the tap behaviour of one tab in step with the states a caller passes in. The
 * icons are collected from child items on first use, together with the scale each had then, and a
 * press is worked out from that stored scale. SetChosen and SetEnabled both write the collider's
 * Enabled flag through SetInteractive, so the later call decides whether the tab can be tapped.
 */
using System.Numerics;

namespace Tactorix.Ui.Framework.Tabs;

/// <summary>A tab with an icon. The screen that owns the row says which one is chosen.</summary>
public class TabButton : SceneNodeExt, IPress
{
    private const float CHOSEN_SCALE = 1.2f;
    private const string NORMAL_BG = "icon_bg", CHOSEN_BG = "icon_light_bg",
        BIG_NORMAL_BG = "icon_bg_big", BIG_CHOSEN_BG = "icon_bg_big_light";

    private static readonly Vector3 NormalSize = new(70, 70, 1), ChosenSize = new(82, 82, 1);
    private static readonly Color NORMAL_COLOR = Color.White, DISABLED_COLOR = new(0.3f, 0.3f, 0.3f);

    private readonly List<(SpriteWidget Icon, Vector3 Scale)> _icons = []; // the main one first
    private SpriteWidget? _background;
    private BoxCollider? _buttonCollider;

    public bool use_big_bg { get; set; }

    /// <summary>Takes the icon's colour.</summary>
    public SpriteWidget? subIcon { get; set; }

    public bool isAvailable { get; private set; } = true;
    public bool isChosen { get; private set; }

    /// <summary>
    /// Worked out at each read, but the background takes the name only in SetHightlighted; after a
    /// change of use_big_bg the old sprite stays until then.
    /// </summary>
    public string normal_sprite => use_big_bg ? BIG_NORMAL_BG : NORMAL_BG;
    public string chosen_sprite => use_big_bg ? BIG_CHOSEN_BG : CHOSEN_BG;

    public BoxCollider buttonCollider => _buttonCollider != null ? _buttonCollider : _buttonCollider = Get<BoxCollider>()!;
    public SpriteWidget background => _background != null ? _background : _background = Part("ButtonBackground");
    public SpriteWidget button_icon => Icons[0].Icon;

    /// <summary>The scale to which the icon returns.</summary>
    public Vector3 iconScale => Icons[0].Scale;

    /// <summary>
    /// Filled on first read, so the children and their resting scales must be in place by then; an
    /// add_button_icon child added later is not picked up.
    /// </summary>
    private List<(SpriteWidget Icon, Vector3 Scale)> Icons
    {
        get
        {
            if (_icons.Count > 0)
                return _icons;
            Remember(Part("button_icon"));
            for (var i = 0; i < Transform.ChildCount; i++)
            {
                if (Transform[i].Name == "add_button_icon" && Transform[i].Get<SpriteWidget>() is { } more)
                    Remember(more);
            }
            return _icons;
        }
    }

    public void OnPress(bool down) => OnButtonPress(down);

    public virtual void OnButtonPress(bool pressed)
    {
        // Scaling from the stored value keeps repeated presses from adding up: an icon stored at
        // 0.5 goes to 0.6 at each press and back to 0.5 on release.
        foreach (var (icon, scale) in Icons)
            icon.Transform.LocalScale = pressed ? scale * CHOSEN_SCALE : scale;
    }

    /// <summary>The chosen tab can't be tapped again.</summary>
    public virtual void SetChosen(bool chosen)
    {
        SetHightlighted(chosen);
        SetInteractive(!chosen);
        isChosen = chosen;
    }

    public bool IsChosen() => isChosen;

    public virtual void SetHightlighted(bool hightlighted)
    {
        background.SpriteName = hightlighted ? chosen_sprite : normal_sprite;
        background.Transform.LocalScale = hightlighted ? ChosenSize : NormalSize;
    }

    /// <param name="isLockByRank">The tab can still be tapped, so that its screen can show the requirement.</param>
    public virtual void SetEnabled(bool _enable, bool isLockByRank = false)
    {
        SetVisualEnabled(_enable);
        SetInteractive(_enable || isLockByRank);
        isAvailable = _enable;
    }

    public void SetVisualEnabled(bool _enable)
    {
        button_icon.Color = _enable ? NORMAL_COLOR : DISABLED_COLOR;
        if (subIcon != null)
            subIcon.Color = button_icon.Color;
    }

    public virtual void SetButtonIcon(string icon_sprite)
    {
        button_icon.SpriteName = icon_sprite;
        button_icon.MakePixelPerfect();
    }

    /// <summary>Gives the icon this scale; its proportions stay.</summary>
    public void setScaleByX(float x)
    {
        var icon = button_icon.Transform;
        // One factor for the whole vector: scale (0.5, 0.4, 1) with x = 1 gives factor 2 and (1,
        // 0.8, 2). The present X is the divisor and must not be zero.
        icon.LocalScale *= x / icon.LocalScale.X;
        // Without this the next release would put the old scale back. Reading button_icon above
        // has already filled the list, so entry 0 exists.
        _icons[0] = (button_icon, icon.LocalScale);
    }

    public void SetInteractive(bool interactive) => buttonCollider.Enabled = interactive;

    private void Remember(SpriteWidget icon) => _icons.Add((icon, icon.Transform.LocalScale));

    private SpriteWidget Part(string name) => Transform.Child(name)!.Get<SpriteWidget>()!;
}
