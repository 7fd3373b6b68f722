namespace Tactorix.Ui.Tooltips;

/// <summary>What a canvas tooltip shows. A model can override where its source puts the arrow.</summary>
public abstract record HintModel
{
    public HintModelOverrideData OverrideData { get; } = new();

    public HintArrowDirection? DefaultArrowDirection
    {
        get => OverrideData.DefaultArrowDirection;
        set => OverrideData.DefaultArrowDirection = value;
    }

    public bool? FreezeDefaultArrowDirection
    {
        get => OverrideData.FreezeArrowDirection;
        set => OverrideData.FreezeArrowDirection = value;
    }
}

public sealed record HintModelOverrideData
{
    public HintArrowDirection? DefaultArrowDirection { get; set; }

    public bool? FreezeArrowDirection { get; set; }
}

public sealed record DummyHintModel : HintModel;

/// <summary>Marks the view of a canvas tooltip.</summary>
public interface IHintView;

/// <summary>Fills one kind of canvas tooltip. Its template is in "Blueprints/Hints", named after the class.</summary>
public abstract class HintView<TModel> : SceneNode, IHintView
    where TModel : HintModel
{
    public void Init(TModel? hintModel)
    {
        if (hintModel != null)
            InitContents(hintModel);
    }

    /// <summary>Called when the tooltip is gone.</summary>
    public virtual void DisposeContents()
    {
    }

    public abstract void InitContents(TModel model);
}

public sealed class DummyHintView : HintView<DummyHintModel>
{
    public override void InitContents(DummyHintModel model)
    {
    }
}
