using Tactorix.Ui.Framework;

namespace Tactorix.Assets.Loaders;

/// <summary>Loads figures into the canvas skeleton on its item.</summary>
public sealed class SkeletonCNVSLoader : SceneNodeExt
{
    private string _animationName = "";
    private SkeletonGraphic? _animation;
    private MeshRenderer? _meshRenderer;

    public bool IsLoaded => AnimationAssetManager.Instance.ElementLoaded(_animationName);

    public void Init(string animationName) => _animationName = animationName.ToLowerInvariant();

    /// <summary>Hides the skeleton until its data is loaded. The action always runs, unless this component is destroyed before.</summary>
    public void Load(Action? onComplete)
    {
        _animation = Get<SkeletonGraphic>();
        _meshRenderer = Get<MeshRenderer>();
        if (_meshRenderer != null)
            _meshRenderer.Enabled = false;
        var name = _animationName;
        AnimationAssetManager.Instance.GetElement(name, (data, _) =>
        {
            if (this == null)
                return;
            if (name == _animationName) // otherwise another one was requested meanwhile
                Show(data);
            onComplete?.Invoke();
        });
    }

    /// <summary>Does nothing: others may show the same figure.</summary>
    public void Unload()
    {
    }

    private void Show(SkeletonDataAsset? data)
    {
        if (_animation != null)
        {
            _animation.SkeletonDataAsset = data;
            _animation.Initialize(overwrite: true);
        }
        if (_meshRenderer != null)
            _meshRenderer.Enabled = true;
    }
}
