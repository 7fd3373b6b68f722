namespace Tactorix.Events.Views.Roulette;

/// <summary>How the wheel turns: seconds and degrees.</summary>
public sealed class RouletteAnimationSettings : SettingsAsset
{
    // From the blueprint. One spin:
    private float _offsetEndAngleSingle;
    private float _durationSingle;
    private float _delayBeforeScriptRotateSingle;
    private Ease _easeScriptRotateSingle;
    private float _durationScriptRotateSingle;
    private float _delayBeforeFirstSelectFxSingle;
    private float _delayBeforeSecondSelectFxSingle;
    private float _delayBeforeThirdSelectFxSingle;
    private float _delayBeforeFourthSelectFxSingle;
    private float _delayBeforeSelectFxSingle;

    // Ten spins:
    private float _offsetAngleMultiple;
    private float _delayBeforeScriptRotateMultiple;
    private float _delayUnlockFx;
    private float _speedMultiple = 1;
    private float _durationEndMultiple;
    private float _delayBeforeFinishScriptRotateMultiple;

    /// <summary>How far before the middle of the won field the wheel stops.</summary>
    public float OffsetEndAngleSingle => _offsetEndAngleSingle;

    /// <summary>Of the whole animation.</summary>
    public float DurationSingle => _durationSingle;

    public float DelayBeforeScriptRotateSingle => _delayBeforeScriptRotateSingle;

    public Ease EaseScriptRotateSingle => _easeScriptRotateSingle;

    public float DurationScriptRotateSingle => _durationScriptRotateSingle;

    // When the fields around the won one glow, and the won one in between.
    public float DelayBeforeFirstSelectFxSingle => _delayBeforeFirstSelectFxSingle;
    public float DelayBeforeSecondSelectFxSingle => _delayBeforeSecondSelectFxSingle;
    public float DelayBeforeThirdSelectFxSingle => _delayBeforeThirdSelectFxSingle;
    public float DelayBeforeFourthSelectFxSingle => _delayBeforeFourthSelectFxSingle;

    /// <summary>When the reward flashes.</summary>
    public float DelayBeforeSelectFxSingle => _delayBeforeSelectFxSingle;

    /// <summary>Where the pointer is, from the wheel's own angle on.</summary>
    public float OffsetAngleMultiple => _offsetAngleMultiple;

    public float DelayBeforeScriptRotateMultiple => _delayBeforeScriptRotateMultiple;

    /// <summary>From a field's reaching the pointer to its flash.</summary>
    public float DelayUnlockFx => _delayUnlockFx;

    /// <summary>Degrees a second.</summary>
    public float SpeedMultiple => MathF.Max(_speedMultiple, 1);

    /// <summary>From the stop to the end.</summary>
    public float DurationEndMultiple => _durationEndMultiple;

    public float DelayBeforeFinishScriptRotateMultiple => _delayBeforeFinishScriptRotateMultiple;
}

/// <summary>The names of the wheel's effects.</summary>
public sealed class RouletteFxCollection : SettingsAsset
{
    private string _fxGetRewardUnlock = "fx_wheel_reward_unlock";
    private string _fxGetRewardMiddle = "fx_wheel_middle_explosion";
    private string _fxGetRewardElectro = "fx_wheel_electro_arrow";
    private string _fxGlowLots = "fx_wheel_lot_glow";
    private string _fxGetRewardUnlockMultiple = "fx_wheel_reward_unlock_x10";
    private string _fxGetRewardElectroMultiple = "fx_wheel_electro_arrow_x10";
    private string _fxGetRewardUnlockMultipleSpecial = "fx_wheel_reward_unlock_x10";
    private string _fxGetRewardElectroMultipleSpecial = "fx_wheel_electro_arrow_x10";
    private string _fxGetRewardMiddleMultipleSpecial = "fx_wheel_middle_explosion_x10";

    // One spin: on the won field, in the middle of the wheel, at the pointer, behind fields that are passed.
    public string FxGetRewardUnlock => _fxGetRewardUnlock;
    public string FxGetRewardMiddle => _fxGetRewardMiddle;
    public string FxGetRewardElectro => _fxGetRewardElectro;
    public string FxGlowLots => _fxGlowLots;

    // Ten spins, for any field that is won and for a special one.
    public string FxGetRewardUnlockMultiple => _fxGetRewardUnlockMultiple;
    public string FxGetRewardElectroMultiple => _fxGetRewardElectroMultiple;
    public string FxGetRewardUnlockMultipleSpecial => _fxGetRewardUnlockMultipleSpecial;
    public string FxGetRewardElectroMultipleSpecial => _fxGetRewardElectroMultipleSpecial;
    public string FxGetRewardMiddleMultipleSpecial => _fxGetRewardMiddleMultipleSpecial;
}
