/*
 * Keeps the badge on the battle pass's building in step with the pass, and the plate in step with
 * its text. While enabled, it listens to the controller for a change of pass and to the pass
 * itself for bought lots and points. These events lead to RefreshPimp, which reads the state
 * afresh instead of counting changes. OnDisabled undoes the subscriptions.
 */
using System.Numerics;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Hub.Castle;
using static Tactorix.Config.Unlocks.FeatureUnlockData;

namespace Tactorix.Events.BattlePass.Widgets;

/// <summary>The plate on the battle pass's building. It has a badge while rewards of reached levels wait.</summary>
public sealed class BattlePassCastleElement : MainWindowCastleElement
{
    private const string kLocalization = "#battle_pass_main_window_current";

    private Vector2 bgMargin; // from the blueprint

    private IBattlePassController? _controller;
    private IBattlePass? _battlePass;

    public override void Init(FeatureType castleElementType)
    {
        if (castleElementType != FeatureType.battle_pass)
            throw new NotSupportedException($"Other buildings types not supported! {castleElementType}");
        base.Init(castleElementType);
    }

    /// <summary>
    /// The argument does not matter, since Init rejects other buildings.
    /// </summary>
    public override string GetNameByGameMode(FeatureType castleElementType) => kLocalization;

    public override void SetBackgroundWidth(bool isShowUnlockName)
    {
        if (isShowUnlockName)
            FitPlate();
        else
            base.SetBackgroundWidth(false);
    }

    /// <summary>
    /// Without a pass the count is null, and null &gt; 0 is false, so the badge stays off.
    /// </summary>
    protected override void RefreshPimp() =>
        _pimpObject.SetActive(HubFeatures.IsOpen(FeatureType.battle_pass) && _battlePass?.GetUnclaimedLots().Count > 0);

    protected override void OnEnabled()
    {
        _controller = Locator.GetService<IBattlePassController>();
        if (_controller == null)
            return;
        _controller.OnUpdated += UpdateBattlePass;
        // The event reports only later changes, so the current pass is fetched once here.
        UpdateBattlePass(_controller.GetCurrentBattlePass());
    }

    protected override void OnDisabled()
    {
        _controller?.OnUpdated -= UpdateBattlePass;
        StopListening();
    }

    protected override void OnFrame()
    {
        if (_elementName.Owner.ActiveSelf)
            FitPlate(); // a new text has its size only after it was laid out
    }

    private void UpdateBattlePass(IBattlePass? pass)
    {
        if (pass == null)
            return;
        // Needed even if the same pass comes again: otherwise its handlers would be added twice.
        StopListening();
        _battlePass = pass;
        pass.OnLotBought += OnBattlePassLotBought;
        pass.OnPointsUpdated += OnBattlePassPointsChanged;
        RefreshPimp();
    }

    private void StopListening()
    {
        _battlePass?.OnLotBought -= OnBattlePassLotBought;
        _battlePass?.OnPointsUpdated -= OnBattlePassPointsChanged;
    }

    private void OnBattlePassLotBought(IBattlePassLot lot) => RefreshPimp();

    private void OnBattlePassPointsChanged(int level, int points) => RefreshPimp();

    private void FitPlate()
    {
        // Converts the text's size into the plate's own units. With text scale 0.5, plate scale 1,
        // a text 200 wide and a margin of 20, the width is 20 + 30 + 100 = 150.
        var scale = _elementName.Transform.LocalScale / _bg.Transform.LocalScale;
        _bg.Width = (int)MathF.Round(bgMargin.X + 30 + (_elementName.Width * scale.X));
        _bg.Height = (int)MathF.Round(bgMargin.Y + 5 + (_elementName.Height * scale.Y));
    }
}
