using System.Numerics;
using Tactorix.Ui.Tooltips.Canvases.Pipeline;

namespace Tactorix.Ui.Tooltips.Canvases;

/// <summary>Shows one tooltip without its animations, for designers. Belongs on a canvas with a scaler.</summary>
/// <remarks>Not used yet. For a designer's own scene.</remarks>
public sealed class HintPreviewEnvironment : HintEnvironmentBase
{
    private HintController? _controller;

    public HintBlueprint? CurrentBlueprintInstance { get; private set; }

    public override HintRuntimeData Setup(HintController controller)
    {
        if (_controller != controller)
            _controller?.HideHint();
        _controller = controller;
        Destroy(CurrentBlueprintInstance.Live()?.Owner); // its template may have been edited
        controller.Source.ChooseBlueprint();
        var instance = CurrentBlueprintInstance = controller.Source.InstantiateBlueprint(Transform);
        instance.Owner.SetLayerWithChildren(Owner.Layer);
        instance.Transform.LocalPosition = Vector3.Zero;
        instance.Animator.Live()?.Enabled = false;
        instance.Get<CanvasGroup>().Live()?.Alpha = 1; // no animation will fade it in
        ScreenMargin = instance.ScreenMargin;
        return new(controller.Source, instance, PreviewMode: true);
    }

    public override void SetActive(HintSource source, bool active) => CurrentBlueprintInstance.Live()?.Owner.SetActive(active);

    protected override void OnCreated() => HintProjectSettings.Instance.ApplyTo(Get<CanvasScaler>()!);
}
