/*
 * Shows the outcome of a match, with a title and comment for victory or defeat and the fame change
 * on the gauge. ShowLevelCompletedWindow prepares the content before it requests the window; the
 * show animation then calls OnGradeElementAnimated to set the gauge moving, and a tap hides the
 * window. PreloadWindow can fetch the matching background beforehand, and Dispose unloads both.
 */
using Tactorix.Assets.Loaders;
using Tactorix.Player;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Results.Leagues;

/// <summary>After a ranked match: the fame that it has brought, on the gauge of the league.</summary>
public sealed class LevelCompletedWindow : WindowScriptCore<LevelCompletedWindow>
{
    private readonly MatchResultTipGenerator _tipGenerator = new();

    // From the blueprint.
    private float _animationTime = 2;
    private Ease _fameChangeAnimEase = Ease.Linear;
    private SceneItem _bgButton = null!;
    private SceneItem _victoryTitleContainer = null!;
    private SpriteAtlasLoader _victoryBgContainer = null!;
    private LabelWidget _victoryCommentLabel = null!;
    private SceneItem _defeatTitleContainer = null!;
    private SpriteAtlasLoader _defeatBgContainer = null!;
    private WidgetAtlas atlasWithBG = null!;
    private LabelWidget _defeatCommentLabel = null!;
    private PlayerGradeElement _gradeElement = null!;
    private PlayerFameElement _fameElement = null!;

    private Deferred? _hidePromise;

    /// <summary>
    /// Time and ease are read from the window's instance, so the blueprint's values override the
    /// defaults of 2 and linear.
    /// </summary>
    public static float FameChangeAnimTime => instance._animationTime;

    public static Ease FameChangeAnimEase => instance._fameChangeAnimEase;

    /// <summary>Resolves when the window has been hidden.</summary>
    public static IPromise ShowLevelCompletedWindow(int place, bool victoryState, FameChangeData fameChange)
    {
        var window = instance;
        window.SwitchVisuals(victoryState);
        window._tipGenerator.LocalizeSubheader(place, window._victoryCommentLabel, window._defeatCommentLabel);
        window._gradeElement.Init(fameChange);
        window._fameElement.Init(fameChange);
        // Releases those who wait for an earlier showing before the field is overwritten with the
        // new promise.
        window._hidePromise.End();
        return window._hidePromise = ResultWindows.Show(NAME, hideOthers: true);
    }

    /// <summary>Fetches the background for the coming result.</summary>
    public void PreloadWindow(bool victoryState) => LoadAtlas(victoryState ? _victoryBgContainer : _defeatBgContainer);

    /// <summary>
    /// Title and background change together, so exactly one of the two pairs is active.
    /// </summary>
    public void SwitchVisuals(bool victoryState)
    {
        _victoryTitleContainer.SetActive(victoryState);
        _victoryBgContainer.Owner.SetActive(victoryState);
        _defeatTitleContainer.SetActive(!victoryState);
        _defeatBgContainer.Owner.SetActive(!victoryState);
    }

    /// <summary>The show's animation calls it once the gauge has appeared.</summary>
    public void OnGradeElementAnimated()
    {
        _fameElement.AnimateFameChange();
        // The bar is handed the fame element as well, whose own animation has been started just
        // before.
        _gradeElement.AnimateBar([_fameElement]);
    }

    public void OnTapToContinue()
    {
        // A tap while the window is animating does nothing, so it has to be repeated afterwards.
        if (!isAnimating)
            WindowManager.HideWindow(NAME, showFade: true);
    }

    public override void Dispose()
    {
        base.Dispose();
        // Covers both results, because a preload may have been made for either one.
        foreach (var background in (SpriteAtlasLoader[])[_victoryBgContainer, _defeatBgContainer])
        {
            // The name is taken first, and the sprite lets go of it before the atlas behind it is
            // unloaded.
            var name = background.loadSpriteName;
            background.Sprite.SpriteName = "";
            background.UnloadElement(name);
        }
    }

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(_bgButton, OnTapToContinue);

    private void LoadAtlas(SpriteAtlasLoader loader)
    {
        var name = loader.loadSpriteName;
        var isLoaded = BackgroundAssetManager.Instance.HasSpriteAtlas(name);
        if (!isLoaded)
        {
            // While the atlas is still to come, the sprite is pointed at atlasWithBG under the
            // same name.
            loader.Sprite.Atlas = atlasWithBG;
            loader.Sprite.SpriteName = name;
        }
        // A missing atlas is loaded in the background, so the game does not stall; one that is
        // already there is applied at once.
        loader.LoadAtlas(name, async: !isLoaded);
    }
}
