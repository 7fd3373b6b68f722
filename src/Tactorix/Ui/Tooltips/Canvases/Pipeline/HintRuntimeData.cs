namespace Tactorix.Ui.Tooltips.Canvases.Pipeline;

/// <summary>What the steps of one show hand on to each other.</summary>
/// <param name="PreviewMode">Skips the animations.</param>
public sealed record HintRuntimeData(HintSource Source, HintBlueprint BlueprintInstance, bool PreviewMode)
{
    public HintArrowDirection ArrowDirection { get; private set; }

    public RectTransform InstanceRect => (RectTransform)BlueprintInstance.Transform;

    public RectTransform SourceRect => Source.Target;

    public RectTransform Arrow => BlueprintInstance.Arrow;

    public RectTransform Body => BlueprintInstance.Body;

    public void SetArrowDirection(HintArrowDirection direction) => ArrowDirection = direction;
}
