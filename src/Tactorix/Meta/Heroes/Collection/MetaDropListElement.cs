/*
 * Draws one value of a filter from the pair of filter and integer that Show receives. The filter
 * decides how the integer is cast, whether the race or class badge appears, where the text sits
 * and which colour it starts from. Show sets all of this on each call, so one element can go on to
 * another value or filter; only the border line is set apart, through SetBorderLine.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Colors;
using static Tactorix.Meta.Heroes.Collection.MetaDropList;

namespace Tactorix.Meta.Heroes.Collection;

/// <summary>One value of a filter, with its badge if it has one: a row of the list, or the face of the filter's button.</summary>
public sealed class MetaDropListElement : SceneNode
{
    // From the blueprint.
    private LabelWidget _text = null!;
    private RaceClassElementWdgt _gridElementWdgt = null!;
    private Transform _rarityPos = null!, _nonRarityPos = null!;
    private SceneItem? _borderLine, _bg;
    private Color _defaultColor, _whiteTextColor;
    private float valueVofColor = 0.3f;

    public void Show(MethodOwner filter, int value, bool isFaded, bool isChosen = false)
    {
        var hasBadge = filter is MethodOwner.Race or MethodOwner.Class;
        _gridElementWdgt.Owner.SetActive(hasBadge);
        if (filter == MethodOwner.Race)
            _gridElementWdgt.Init((Race)value, locked: false, isFaded);
        else if (filter == MethodOwner.Class)
            _gridElementWdgt.Init((Class)value, locked: false, isFaded);
        // _rarityPos serves equip states as well, since they have no badge either.
        _text.Transform.LocalPosition = (hasBadge ? _nonRarityPos : _rarityPos).LocalPosition;
        Localization.Localize(_text, filter switch
        {
            MethodOwner.Race => MonsterDataUtils.GetRaceName((Race)value),
            MethodOwner.Class => MonsterDataUtils.GetClassName((Class)value),
            MethodOwner.Rarity => MonsterDataUtils.GetRarityName((Rarity)value),
            _ => "#meta_window_filter_equip_" + (EquipState)value,
        });
        var color = filter == MethodOwner.Rarity ? RarityColorsController.GetLabelColor((Rarity)value) : _defaultColor;
        // A chosen race or class turns white even when it is faded, while a chosen rarity keeps
        // its own colour and can still be faded.
        _text.Color = isChosen && hasBadge ? _whiteTextColor : isFaded ? MyUtil.SetV(color, valueVofColor) : color;
        _bg.Live()?.SetActive(isChosen);
    }

    public void SetBorderLine(bool isActive) => _borderLine.Live()?.SetActive(isActive);
}
