/*
 * Plain records that MiniEventColorsPreset reads from its JSON document and hands out. Page and
 * header layouts are found by exact name, the first match winning, while sizes are chosen by the
 * screen's shape. A layout name that isn't found can give a new record, so the defaults here must
 * make sense to whoever applies them.
 */
using System.Numerics;
using Tactorix.Ui.Framework.Layout;

namespace Tactorix.Ui.Framework.EventLooks;

/// <summary>Sizes for screens from a certain shape on. The names are those of the tables, as in the records below.</summary>
public sealed class ResolutionHelper
{
    /// <summary>
    /// Only "base" matters to the choice: that entry serves screens narrower than each
    /// _resolutionMin.
    /// </summary>
    public string _name = "";

    /// <summary>Width by height.</summary>
    public float _resolutionMin;

    public float _lotScale;
    public float _questLineScale;
    public float _cellSizeX;
    public float _cellSizeY;
    public float _spacingY;
}

/// <summary>Layout of a large offer page.</summary>
public sealed class BundleBigViewPageOptions
{
    public string _name = "";
    /// <summary>
    /// Null in a bare record, as are the other transforms, so check before applying.
    /// </summary>
    public RectTransformData? _titleTransformData;
    public bool _titleActivateExtra;
    public float _titleExtraTop;
    public float _titleExtraBottom;
    public RectTransformData? _descTransformData;
    public bool _descActivateExtra;
    public float _descExtraTop;
    public float _descExtraBottom;
    public RectTransformData? _rewardsTransformData;
    public RectTransformData? _buttonTransformData;
    public BundleButtonBackground _buttonBackground;
    public RectTransformData? _stickerTransformData;
    public RectTransformData? _hintProfitablyTransformData;
    public RectTransformData? _countTransformData;
    public RectTransformData? _timerTransformData;
    public bool _disableImageGirlMask;
    public bool _disableGirlGradient;
    public RectTransformData? _girlTransformData;
    public bool _frameIsActive;
    public RectTransformData? _frameTransformData;
    public RectTransformData? _centerTransformData;
    public RectTransformData? _bottomTransformData;
    public bool _enableContentScale;
    /// <summary>
    /// Zero by default, not one, so it is usable only where the table gives it.
    /// </summary>
    public Vector2 _contentScale;

    public enum BundleButtonBackground
    {
        /// <summary>
        /// Being 0, this is what a record has when no background was set.
        /// </summary>
        BackgroundDefault = 0,
        BackgroundPrimary = 1,
        BackgroundPrimary2 = 2,
        BackgroundNegative = 3,
    }
}

/// <summary>Layout of an event's header.</summary>
public sealed class EventsHeaderOptions
{
    public string _name = "";
    public RectTransformData? _frameTransformData;
    public bool _fadeIsActive;
    public RectTransformData? _fadeTransformData;
    public RectTransformData? _girlTransformData;
}
