/*
 * Packs small zip archives into the test's content folder and checks how AssetPackage opens them,
 * finds objects in them and destroys those objects on unloading. One test does this with direct
 * calls, the other with the asynchronous ones, which need frames to run before their results are
 * there.
 */
using System.IO.Compression;

namespace Enginekit.Tests.Assets;

public class AssetPackageTests : EngineTest
{
    private string Pack(params (string Name, string Text)[] files)
    {
        // ZipFile.Open makes no folders, so a first file is written to have the content folder
        // there.
        Write("here", "");
        var path = Path.Combine(ContentFolder, "frog.enginekit3d");
        // Create mode refuses a file that exists, so a test can call Pack only once. The archive
        // is complete only when it is disposed, which happens before the caller gets the path.
        using var zip = ZipFile.Open(path, ZipArchiveMode.Create);
        foreach (var (name, text) in files)
        {
            // An archive being created allows one open entry at a time, so the writer must be
            // closed before the next pass.
            using var writer = new StreamWriter(zip.CreateEntry(name).Open());
            writer.Write(text);
        }
        return path;
    }

    [Fact]
    public void A_package_gives_its_objects_and_takes_them_back()
    {
        Write("resources/BuiltIn.xml", """<item><node type="Shelf" _text="built in"/></item>""");
        var file = Pack(
            ("Frog.xml", """<item><node type="Shelf" _template="res:Pond" _next="res:BuiltIn"/></item>"""),
            ("pond.xml", """<item name="Pond"/>"""),
            ("song.txt", "quak"));
        var package = AssetPackage.Open(file)!;
        var frog = package.Load<Shelf>("FROG")!;
        Assert.Same(frog, package.Load<Shelf>("frog"));
        Assert.Equal("Pond", frog._template!.Name);
        Assert.Equal("built in", frog._next!._text);
        Assert.Equal("quak", package.Load<TextAsset>("Song")!.Text);
        // There is a "Frog", but it is an item and no text: the type asked for has to fit too.
        Assert.Null(package.Load<TextAsset>("frog"));
        Assert.Null(Resources.Load<SceneItem>("pond"));

        var copy = Blueprint.Clone(frog);
        package.Unload(withObjects: true);
        // Compares with the operator, which takes a destroyed object for null. The variable still
        // holds its reference, so Assert.Null would fail here.
        Assert.True(frog == null);
        Assert.True(copy != null);
        // The clone outlives the package, but its reference to Pond led into the package and is
        // dead now. BuiltIn came from the resources and stays.
        Assert.True(copy._template == null);
        Assert.True(copy._next != null);
        Assert.True(package == null);
    }

    [Fact]
    public void Packages_open_in_a_later_frame_and_broken_ones_give_none()
    {
        var good = AssetPackage.OpenAsync(Pack(("a.txt", "a")));
        Write("torn.enginekit3d", "PK nothing");
        var torn = AssetPackage.OpenAsync(Path.Combine(ContentFolder, "torn.enginekit3d"));
        Assert.True(SpinWait.SpinUntil(() =>
        {
            Frames(1);
            return good.IsDone && torn.IsDone;
        }, TimeSpan.FromSeconds(20)));
        Assert.Null(torn.Result);
        var text = ((AssetPackage)good.Result!).LoadAsync<TextAsset>("A");
        // Even from an open package the object arrives with the next frame, not inside the call.
        Assert.False(text.IsDone);
        Frames(1);
        Assert.Equal("a", ((TextAsset)text.Result!).Text);
        Assert.Null(AssetPackage.Open("missing"));
    }
}
