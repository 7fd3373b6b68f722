/*
 * Shows one chat message with a line of information above or beside its text, and keeps its size
 * for whoever lays out the list. Init fills in the texts and then measures the item. ApplyWidth
 * fits the text to the list's width, and AdjustCollider fits the clickable area to the information
 * line.
 */
using System.Numerics;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Layout;

namespace Tactorix.Meta.Guilds.Screens;

/// <summary>A message of the guild's chat.</summary>
public sealed class GuildMessageItem : ResizableItem
{
    // From the blueprint.
    private LabelWidget Info_TF = null!, Message_TF = null!;
    private SceneItem InfoButton = null!;
    private float Indent;
    private int fakeWidth;

    private GuildMessageData? Data;

    /// <summary>How much room the message takes.</summary>
    public Vector2 ElementRectangle { get; private set; }

    public GuildMessageData? GetData() => Data;

    /// <summary>Players' words are shown as they are.</summary>
    public void Init(GuildMessageData data)
    {
        Data = data;
        Info_TF.UseMarkup = Message_TF.UseMarkup = false;
        Info_TF.Text = data.GetInfoText();
        Message_TF.Text = data.GetMessageText();
        // Without a name in the information line there is nothing to click.
        if (!data.HasNameBit)
            ButtonEventListener.RemoveFunctionFromButton(InfoButton);
        // Measured last, since the bounds depend on the texts set above. They are absolute, so the
        // size is in world units.
        ElementRectangle = WidgetTools.AbsoluteBounds(Transform).Size.AsVector2();
    }

    public override void AdjustCollider()
    {
        var (bounds, scale) = (WidgetTools.RelativeBounds(Info_TF.Transform, Info_TF.Transform), Info_TF.Transform.LocalScale);
        collider.Size = new(bounds.Size.X * scale.X - Indent, bounds.Size.Y * scale.Y, 0);
        // Moving the centre by half the indent keeps the right edge in place and cuts only at the
        // left. At scale 1, a width of 200 around 100 with an indent of 20 becomes 180 around 110,
        // from 20 to 200.
        collider.Center = new(bounds.Center.X + Indent / 2, bounds.Center.Y, -2);
    }

    public override void ApplyWidth(float width)
    {
        Message_TF.Width = (int)(width - Info_TF.Transform.LocalScale.X - (Message_TF.Get<WidgetPin>().Live()?.Offset.X ?? 0));
        AdjustNow = true;
    }

    public void FakeAdjust() => ApplyWidth(fakeWidth);

    public void ApplyLocalScale(Vector3 scale) => Transform.LocalScale = scale;

    public void SetActive(bool state) => Owner.SetActive(state);
}
