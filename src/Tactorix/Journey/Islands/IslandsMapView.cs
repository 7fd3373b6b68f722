using System.Numerics;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Journey.Islands;

/// <summary>The five islands with their sectors.</summary>
public sealed class IslandsMapView : JourneyWindow<IslandsMapView>
{
    // From the blueprint. The lists are in the order of the sectors.
    private CNVSButtonListener _closeButton = null!;
    private CanvasText _titleLabel = null!;
    private readonly List<Transform> _islandElementPlaceholders = [], _effectsPlaceholders = [];
    private readonly List<SceneItem> _sectorParticles = [];
    private Transform _swordsContainer = null!;
    private IslandMapEffectController _mapEffectController = null!;
    private ScrollRect _scrollView = null!;
    private RectTransform _scrollContentTransform = null!;
    private OpenSectorAnimationSettings _sectorAnimationSettings = null!;
    private GenericHintHandler _descriptionHint = null!;
    private CanvasImage _islandsBG = null!, _lowResIslandsBG = null!;
    private float _snapDuration = 0.2f, _bgSwapTime = 0.5f;

    public OpenSectorAnimationSettings SectorAnimationSettings => _sectorAnimationSettings;

    public IReadOnlyList<Transform> GetIslandPlaceholders() => _islandElementPlaceholders;

    public IReadOnlyList<Transform> GetEffectsPlaceholders() => _effectsPlaceholders;

    /// <summary>Also empties the slots, which a presenter from before a restart of the game may have filled.</summary>
    public void Init(Action onClose)
    {
        ButtonEventListener.SetFunctionToButton(_closeButton, onClose);
        foreach (var slot in _islandElementPlaceholders)
        {
            for (var i = 0; i < slot.ChildCount; i++)
                Destroy(slot[i].Owner);
        }
    }

    public override IPromise Show(Action? onCompleteShow) =>
        Show(showFade: false, showClouds: true, hideOthersWindows: true, onCompleteShow);

    public void SetTitle(string title) => Localization.Localize(_titleLabel, title);

    public void InitDescriptionHint(string title, string description) => _descriptionHint.SetProvider(title, description);

    public void SetSwordsPosition(Vector3 position) => _swordsContainer.Position = position;

    public void SetSwordsScale(float scale) => _swordsContainer.LocalScale = new(scale, scale, 1);

    public void SetActiveSector(int sectorIndex)
    {
        _mapEffectController.SetSector(sectorIndex);
        for (var i = 0; i < _sectorParticles.Count; i++)
            _sectorParticles[i].SetActive(i <= sectorIndex);
    }

    public void SetScrollLocked(bool locked) => _scrollView.Horizontal = !locked;

    /// <summary>Shows a coarse picture of the islands until <see cref="SetBackground"/> brings the fine one.</summary>
    public void SetLowResBackground(Sprite? sprite)
    {
        _islandsBG.Owner.SetActive(false);
        _lowResIslandsBG.Owner.SetActive(true);
        _lowResIslandsBG.Color = Color.White;
        _lowResIslandsBG.Sprite = sprite;
    }

    /// <summary>Shows the picture of the islands, and fades the coarse one out over it.</summary>
    public void SetBackground(Sprite? sprite)
    {
        _islandsBG.Owner.SetActive(true);
        _islandsBG.Sprite = sprite;
        Tween.Color(() => _lowResIslandsBG.Color, color => _lowResIslandsBG.Color = color, Color.White.WithAlpha(0), _bgSwapTime)
            .SetTarget(_lowResIslandsBG).OnComplete(() => _lowResIslandsBG.Owner.SetActive(false));
    }

    /// <summary>
    /// Brings a slot as near to the middle as the map's ends allow: at once for the outer quarters, else in a short slide.
    /// </summary>
    public IPromise SnapToSector(int sectorNum) => SnapToPosition(
        _islandElementPlaceholders[sectorNum].Position, animate: !IsExtremeLeftSector(sectorNum) && !IsExtremeRightSector(sectorNum));

    /// <summary>Brings a point of the map as near to the middle as the map's ends allow.</summary>
    public IPromise SnapToPosition(Vector3 position, bool animate)
    {
        var content = _scrollContentTransform;
        var spare = Math.Max(0, content.Rect.Width - ((RectTransform)_scrollView.Transform).Rect.Width) / 2;
        var target = new Vector2(Math.Clamp(-content.ToLocal(position).X, -spare, spare), 0);
        if (animate)
            return Tween.Vector2(() => content.AnchoredPosition, at => content.AnchoredPosition = at, target, _snapDuration)
                .SetTarget(content).Finished();
        content.AnchoredPosition = target;
        return Steps.None;
    }

    public bool IsExtremeLeftSector(int sectorNum) => PlaceOf(sectorNum) < -_scrollContentTransform.Rect.Width / 4;

    public bool IsExtremeRightSector(int sectorNum) => PlaceOf(sectorNum) > _scrollContentTransform.Rect.Width / 4;

    private float PlaceOf(int sectorNum) => _scrollContentTransform.ToLocal(_islandElementPlaceholders[sectorNum].Position).X;
}

/// <summary>Pales the islands that the player has not reached.</summary>
public sealed class IslandMapEffectController : SceneNode
{
    private const int SectorsPerIsland = 3;

    // From the blueprint.
    private readonly List<CanvasImage> _islands = [];
    private Color _unreachedColor = Color.White;

    public void SetSector(int sectorIndex)
    {
        for (var i = 0; i < _islands.Count; i++)
            _islands[i].Color = i <= sectorIndex / SectorsPerIsland ? Color.White : _unreachedColor;
    }
}
