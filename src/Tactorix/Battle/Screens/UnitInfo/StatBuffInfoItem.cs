/*
 * Shows one labelled row of a stat breakdown, whose sign and colour SetValue derives from the
 * row's kind and the text of the value.
 */
using Tactorix.Config.Texts;

namespace Tactorix.Battle.Screens.UnitInfo;

/// <summary>Source of a part of a stat.</summary>
public enum BuffType
{
    Base = 0,
    LvlBonus = 1,
    Item = 2,
    Buff = 3,
}

/// <summary>One part of a stat.</summary>
public sealed class StatBuffInfoItem : SceneNode
{
    // From the blueprint.
    public LabelWidget valueTF = null!;
    public LabelWidget nameTF = null!;
    public BuffType _buffType;
    private Color _whiteColor = Color.White;
    private Color _yellowColor = Color.White;

    public BuffType GetBuffType() => _buffType;

    public void Init(string value)
    {
        SetValue(value);
        // The enum member's name is part of the text key, as in "#stat_info_hint_buff_LvlBonus",
        // so renaming a member changes the key.
        nameTF.Text = Localization.Localize("#stat_info_hint_buff_" + _buffType);
    }

    public void SetValue(string value)
    {
        // Only these two spellings count as zero. Otherwise an Item value of "12" becomes "+12" in
        // yellow.
        var isNothing = value is "0" or "0.0";
        (valueTF.Text, valueTF.Color) = _buffType == BuffType.Base ? (value, _whiteColor)
            : isNothing ? ("0", _whiteColor)
            : ("+" + value, _yellowColor);
    }
}
