/*
 * Loads the atlas of the event picture named in the constants and fades it in on request.
 * LoadPicture comes first, since it decides whether there is a picture at all; StartSwitchPicture
 * then resolves at once, plays the switch, or leaves a request that OnAtlasLoaded fulfils when the
 * atlas arrives.
 */
using Tactorix.Analytics;
using Tactorix.Assets.Loaders;
using Tactorix.Config.GameConstants;
using Tactorix.Net;

namespace Tactorix.Startup.Screens;

/// <summary>Shows the picture of a running event on top of the loading screen's own.</summary>
public sealed class LoadingPictureController : SceneNode
{
    private const string NoPictureId = "none";

    // From the blueprint.
    private SpriteWidget _eventPicture = null!;
    private Animator _pictureAnimator = null!;
    private float _durationSwitchAnimation, _delaySwitchPicture;

    /// <summary>
    /// The first marks a switch that waits for the atlas, the second that no atlas will come.
    /// </summary>
    private bool _needToShowPicture, _noPictureToLoad;
    private string _spriteName = "";
    private WidgetAtlas? _atlas;
    private Deferred? _deferredAnimation;

    /// <summary>The hub may have unloaded the picture since the last start.</summary>
    private bool PictureLoaded => _atlas != null;

    public void LoadPicture()
    {
        if (PictureLoaded)
            return;
        _spriteName = Constants.EventLoadingPicture;
        _noPictureToLoad = _spriteName is "" or NoPictureId || !GameSettings.loadFromAssets;
        if (!_noPictureToLoad)
            LoadAtlas();
    }

    /// <returns>Resolves when the picture is shown, or when there is none.</returns>
    public IPromise StartSwitchPicture()
    {
        var shown = _deferredAnimation = new();
        if (_noPictureToLoad)
            shown.Resolve();
        else if (PictureLoaded)
            Switch();
        else
            _needToShowPicture = true;
        return shown;
    }

    protected override void OnEnabled()
    {
        _needToShowPicture = false;
        _eventPicture.Owner.SetActive(false);
        _pictureAnimator.Play("Idle");
    }

    private void LoadAtlas()
    {
        // Until the static content is ready, the method registers itself as the callback and so
        // runs again later.
        if (StaticContentHandler.Instance.IsReady)
            BackgroundAssetManager.Instance.LoadAtlasForSprite(_spriteName, OnAtlasLoaded, async: false);
        else
            StaticContentHandler.Instance.AddCallback(LoadAtlas);
    }

    private void OnAtlasLoaded(WidgetAtlas? atlas)
    {
        // The atlas can arrive after this node has been destroyed.
        if (this == null)
            return;
        if (atlas == null)
            ExceptionDirectiveSolver.GenerateExceptionWithoutWindow(
                new InvalidOperationException($"OnAtlasLoaded atlas == null for {_spriteName}"));
        _atlas = atlas;
        // A failed load counts as having no picture, so a waiting caller is released below instead
        // of holding up the loading screen.
        _noPictureToLoad = atlas == null;
        // With no request waiting, the result is only stored, and a later StartSwitchPicture finds
        // it.
        if (!_needToShowPicture || !Owner.ActiveInHierarchy)
            return;
        _needToShowPicture = false;
        if (_noPictureToLoad)
            _deferredAnimation!.Resolve();
        else
            Switch();
    }

    private void Switch()
    {
        // Kept in a local because another StartSwitchPicture replaces the field, and the timer
        // must resolve the promise of its own switch.
        var shown = _deferredAnimation!;
        _eventPicture.Owner.SetActive(true);
        _pictureAnimator.Play("LoadingWindowArtChange", 0, 0);
        Initializer.WaitForSeconds(_durationSwitchAnimation, () => shown.Resolve());
        // Both delays count from the start of the animation: with a delay of 0.5 and a duration of
        // 1, the sprite changes halfway through.
        Initializer.WaitForSeconds(_delaySwitchPicture, () =>
        {
            // If the atlas has been unloaded during the delay, the sprite stays as it was, and the
            // promise still resolves.
            if (PictureLoaded)
            {
                _eventPicture.Atlas = _atlas;
                _eventPicture.SpriteName = _spriteName;
            }
        });
    }
}
