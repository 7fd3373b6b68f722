namespace Tactorix.Ui.Tooltips.Universal;

public abstract record HintModel;

public sealed record DummyHintModel : HintModel;

/// <summary>The content of a <see cref="HintBlueprint"/>.</summary>
public interface IHintView
{
    SceneNode mBeh { get; }

    void Init(HintModel? model);
}

public abstract class HintView<TModel> : SceneNode, IHintView
    where TModel : HintModel
{
    public SceneNode mBeh => this;

    /// <summary>Without a model of its type the view stays as it is.</summary>
    public void Init(HintModel? model) => InitModel(model as TModel);

    public void InitModel(TModel? model)
    {
        if (model != null)
            InitContents(model);
    }

    protected abstract void InitContents(TModel model);
}

/// <summary>For templates whose content is fixed.</summary>
public sealed class DummyHintView : HintView<DummyHintModel>
{
    protected override void InitContents(DummyHintModel model)
    {
    }
}
