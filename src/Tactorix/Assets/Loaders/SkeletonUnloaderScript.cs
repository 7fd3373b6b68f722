using System.Collections;
using Tactorix.Ui.Effects.Skeletons;
using Tactorix.Ui.Framework;

namespace Tactorix.Assets.Loaders;

/// <summary>Loads a figure into the skeleton on its item when it is enabled, and unloads it on request.</summary>
public sealed class SkeletonUnloaderScript : SceneNodeExt
{
    // Blueprints and animations fill these by their names.
    [Data] public string animationName = "";
    [Data] private bool stayLocal;
    [Data] private bool forceLoad = true;

    /// <summary>Setting it loads or unloads the figure.</summary>
    [Data] public bool load, unload;

    private SkeletonAnimation? _animation;
    private Routine? _checking;

    /// <summary>The last request has brought a figure. Others may have unloaded it since.</summary>
    public bool Loaded { get; private set; }

    private bool LoadsItself => !stayLocal && forceLoad;

    public void Load()
    {
        if (!FindSkeleton())
            return;
        Loaded = false;
        _animation!.meshRenderer.Enabled = false;
        AnimationAssetManager.Instance.GetElement(animationName.ToLowerInvariant(), (data, _) =>
        {
            if (_animation == null)
                return;
            _animation.SkeletonDataAsset = data;
            _animation.Initialize(overwrite: true);
            _animation.meshRenderer.Enabled = true;
            Loaded = data != null;
        });
    }

    public void Unload()
    {
        AnimationAssetManager.Instance.UnloadElement(animationName.ToLowerInvariant());
        Loaded = false;
    }

    public void CheckIfNeedLoad()
    {
        if (LoadsItself && FindSkeleton() && !_animation!.IsLoaded)
            Load();
    }

    protected override void OnEnabled()
    {
        if (LoadsItself)
            Load();
        _checking = RunRoutine(CheckSoon());
    }

    protected override void OnDisabled() => StopRoutine(_checking);

    protected override void OnFrame()
    {
        if (load)
        {
            load = false;
            Load();
        }
        if (unload)
        {
            unload = false;
            Unload();
        }
    }

    private bool FindSkeleton()
    {
        if (_animation == null)
            _animation = Get<SkeletonAnimation>();
        return _animation != null;
    }

    private IEnumerator CheckSoon()
    {
        for (var i = 0; i < 3; i++)
        {
            yield return Wait.Seconds(0.2f);
            CheckIfNeedLoad();
        }
    }
}
