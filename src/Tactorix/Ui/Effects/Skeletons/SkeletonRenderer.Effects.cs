/*
 * Switches the mesh between the shared materials and the renderer's own copies, and writes effects
 * and the depth shader only into the copies. The handlers subscribed in MakeEffectsManager follow
 * the manager: applying an effect moves the mesh to the copies, a parameter change updates them,
 * and a reset returns to the shared materials unless depth writing still needs the copies. While
 * the renderer is invalid the handlers do nothing, but the manager keeps its state, which
 * UseInstanceMaterials writes later.
 */
namespace Tactorix.Ui.Effects.Skeletons;

/// <summary>The renderer's own materials, used while an effect or depth writing is on.</summary>
public partial class SkeletonRenderer
{
    private const string DefaultShader = "Rigkit/Skeleton", DepthShader = "Rigkit/Skeleton (ZWrite)";

    private readonly List<Material> _instanceMaterialsCache = []; // reused; it never shrinks
    /// <summary>
    /// Holds exactly as many materials as the mesh needs, taken from the start of the cache: with
    /// three cached and two needed, it has the first two.
    /// </summary>
    private Material[] _instanceMaterials = [];
    private EffectsManager? _effectsManager;
    private bool _useInstanceMaterials;
    private bool _zWriteEnabled;

    /// <summary>Null before the first <see cref="Initialize"/>.</summary>
    public IEffectsManager? EffectsManager => _effectsManager;

    /// <summary>
    /// Depends on the depth flag at the moment of reading, so the flag must be changed before
    /// materials are given their shader.
    /// </summary>
    private Shader Shader => Shader.Find(_zWriteEnabled ? DepthShader : DefaultShader)!;

    /// <summary>While the renderer is invalid, the value is stored for its next materials.</summary>
    public void SetZWriteEnabled(bool value)
    {
        _zWriteEnabled = value;
        // Switching off needs no work while the shared materials are shown, since the depth shader
        // is only ever set on the copies.
        if (!valid || !value && !_useInstanceMaterials)
            return;
        if (value)
            UseInstanceMaterials();
        else if (_effectsManager!.GetEffect() == EffectType.None)
            UseSharedMaterials();
        else
            ShowEffectWithOwnShader();
    }

    /// <summary>Updates the renderer's own materials from these, one for each.</summary>
    public void PrepareInstanceMaterials(Material[] baseMaterials)
    {
        for (var i = 0; i < baseMaterials.Length; i++)
        {
            if (i == _instanceMaterialsCache.Count)
                _instanceMaterialsCache.Add(new(baseMaterials[i].Shader));
            _instanceMaterialsCache[i].Shader = Shader;
            // Copies the base values over those of an earlier use, so an effect has to be written
            // afterwards, as UseInstanceMaterials does.
            _instanceMaterialsCache[i].CopyPropertiesFrom(baseMaterials[i]);
        }
        if (_instanceMaterials.Length != baseMaterials.Length)
            _instanceMaterials = new Material[baseMaterials.Length];
        _instanceMaterialsCache.CopyTo(0, _instanceMaterials, 0, baseMaterials.Length);
    }

    private void MakeEffectsManager()
    {
        // Keeps one manager with its state and subscriptions; a second pass would otherwise
        // replace it and lose the current effect.
        if (_effectsManager != null)
            return;
        _effectsManager = new();
        _effectsManager.EffectApplyEvent += EffectApplyEvent;
        _effectsManager.ResetEffectsEvent += ResetEffects;
        _effectsManager.ChangeParameterEvent += ChangeEffectParameter;
    }

    private void EffectApplyEvent(EffectsManager effects)
    {
        if (!valid)
            return;
        if (!_useInstanceMaterials)
            UseInstanceMaterials();
        effects.State.ApplyToMaterials(_instanceMaterials);
    }

    private void ResetEffects(EffectsManager effects)
    {
        if (!valid)
            return;
        // With depth writing on, the copies stay on the mesh, and writing the ended state switches
        // off their effect keywords and restores the blend factors.
        if (!_zWriteEnabled)
            UseSharedMaterials();
        else if (_useInstanceMaterials)
            effects.State.ApplyToMaterials(_instanceMaterials);
    }

    private void ChangeEffectParameter(EffectsManager effects, EffectChangeParameter change)
    {
        if (valid && _useInstanceMaterials)
            effects.State.ApplyParameterChangeToMaterials(change, _instanceMaterials);
    }

    private void UseInstanceMaterials()
    {
        PrepareInstanceMaterials(_sharedMaterials);
        if (_effectsManager!.GetEffect() != EffectType.None)
            _effectsManager.State.ApplyToMaterials(_instanceMaterials);
        _useInstanceMaterials = true;
        // Assigned after the preparation, which may have created a new array.
        meshRenderer.Materials = _instanceMaterials;
    }

    private void UseSharedMaterials()
    {
        _useInstanceMaterials = false;
        meshRenderer.SharedMaterials = _sharedMaterials;
    }

    /// <summary>
    /// Serves when depth writing ends during an effect: the copies stay on the mesh and only change
    /// their shader, then receive the state again.
    /// </summary>
    private void ShowEffectWithOwnShader()
    {
        foreach (var material in _instanceMaterials)
            material.Shader = Shader;
        _effectsManager!.State.ApplyToMaterials(_instanceMaterials);
    }
}
