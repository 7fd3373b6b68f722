/*
 * Writes layouts from tables onto a rectangle component by component; a marker number leaves a
 * component as it is. The template's layout has to be copied into a snapshot first, because an
 * entry that is switched off puts that snapshot back. Width and height are handled apart, since
 * each axis may be stretched or have a size of its own. The caller owns the snapshot; nothing is
 * stored here.
 */
using System.Numerics;

namespace Tactorix.Ui.Framework.Layout;

/// <summary>Applies layouts from tables to rectangles, and restores those of their templates.</summary>
public sealed class RectTransformHelper
{
    /// <summary>In tables: keep the template's value.</summary>
    public const float DefaultTransformValue = 7777;

    /// <summary>Remembers the template's layout.</summary>
    public void InitDefaultBlueprintValues(ClonableRectTransform? newDefaultValue, RectTransform? startValue)
    {
        if (newDefaultValue == null || startValue == null)
            return;
        // The values are copied, so later changes to the rectangle don't reach the snapshot. Taken
        // after a table layout was applied, it would hold that layout instead.
        newDefaultValue.AnchorMin = startValue.AnchorMin;
        newDefaultValue.AnchorMax = startValue.AnchorMax;
        newDefaultValue.Pivot = startValue.Pivot;
        newDefaultValue.OffsetMin = startValue.OffsetMin;
        newDefaultValue.OffsetMax = startValue.OffsetMax;
        newDefaultValue.LocalRotation = startValue.LocalRotation;
        newDefaultValue.LocalScale = startValue.LocalScale;
    }

    public void ResetRectTransformValueToDefault(RectTransform? rectTransform, ClonableRectTransform? defaultValue)
    {
        if (rectTransform == null || defaultValue == null)
            return;
        rectTransform.AnchorMin = defaultValue.AnchorMin;
        rectTransform.AnchorMax = defaultValue.AnchorMax;
        rectTransform.Pivot = defaultValue.Pivot;
        rectTransform.OffsetMin = defaultValue.OffsetMin;
        rectTransform.OffsetMax = defaultValue.OffsetMax;
        rectTransform.LocalRotation = defaultValue.LocalRotation;
        rectTransform.LocalScale = defaultValue.LocalScale;
    }

    public void SetRectTransformDataFromConfig(
        RectTransform rectTransform, RectTransformData configData, ClonableRectTransform? defaultValue)
    {
        if (!configData.NeedToUpdate)
        {
            // Without a snapshot this changes nothing, and the rectangle keeps its last layout.
            ResetRectTransformValueToDefault(rectTransform, defaultValue);
            return;
        }
        // Kept components are read from the rectangle as it is now, not from the snapshot, so
        // values of an earlier table layout stay.
        rectTransform.AnchorMin = Given(configData.Min, rectTransform.AnchorMin);
        rectTransform.AnchorMax = Given(configData.Max, rectTransform.AnchorMax);
        rectTransform.Pivot = Given(configData.Pivot, rectTransform.Pivot);
        SetWidth(rectTransform, configData);
        SetHeight(rectTransform, configData);
        rectTransform.LocalEuler = Given(configData.Rotation, rectTransform.LocalEuler);
        rectTransform.LocalScale = Given(configData.Scale, rectTransform.LocalScale);
    }

    private static void SetWidth(RectTransform rect, RectTransformData data)
    {
        if (data.IsHorizontal)
        {
            rect.OffsetMin = rect.OffsetMin with { X = Given(data.Position.X, rect.OffsetMin.X) };
            // The table gives a margin and the offset is its negative: 20 becomes -20. The current
            // offset is negated twice, so a kept one comes out unchanged.
            rect.OffsetMax = rect.OffsetMax with { X = -Given(data.Size.X, -rect.OffsetMax.X) };
            return;
        }
        rect.AnchoredPosition = rect.AnchoredPosition with { X = Given(data.Position.X, rect.AnchoredPosition.X) };
        if (!IsKept(data.Size.X))
            rect.SetSize(Axis.Horizontal, data.Size.X);
    }

    private static void SetHeight(RectTransform rect, RectTransformData data)
    {
        if (data.IsVertical)
        {
            // Position and size swap roles here compared with the width: Position.Y 30 and Size.Y
            // 10 give a lower offset of 10 and an upper one of -30.
            rect.OffsetMin = rect.OffsetMin with { Y = Given(data.Size.Y, rect.OffsetMin.Y) };
            rect.OffsetMax = rect.OffsetMax with { Y = -Given(data.Position.Y, -rect.OffsetMax.Y) };
            return;
        }
        rect.AnchoredPosition = rect.AnchoredPosition with { Y = Given(data.Position.Y, rect.AnchoredPosition.Y) };
        if (!IsKept(data.Size.Y))
            rect.SetSize(Axis.Vertical, data.Size.Y);
    }

    /// <summary>
    /// The tolerance absorbs rounding: 7776.995 is still kept, 7777.02 is a real value.
    /// </summary>
    private static bool IsKept(float value) => MathF.Abs(value - DefaultTransformValue) < 0.01f;

    private static float Given(float value, float current) => IsKept(value) ? current : value;

    /// <summary>
    /// Each component decides alone: (7777, 5) over (3, 4) gives (3, 5).
    /// </summary>
    private static Vector2 Given(Vector2 value, Vector2 current) => new(Given(value.X, current.X), Given(value.Y, current.Y));

    private static Vector3 Given(Vector3 value, Vector3 current) =>
        new(Given(value.X, current.X), Given(value.Y, current.Y), Given(value.Z, current.Z));
}
