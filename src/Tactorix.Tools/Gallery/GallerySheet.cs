using Enginekit.Platform.Sdl;
using SkiaSharp;

namespace Tactorix.Tools.Gallery;

/// <summary>Plays a scene to its end and puts what is seen before the first step and after each one on a sheet.</summary>
internal static class GallerySheet
{
    private const string Folder = "build/preview/gallery";
    private const int Columns = 3, Gap = 4;
    private const float Frame = 1 / 60f;

    /// <summary>False when one of the scene's checks has failed.</summary>
    public static bool Draw(Type scene, SdlHost host, ScriptedInput hand)
    {
        host.Hurry();
        var player = new GalleryPlayer((GalleryScene)Activator.CreateInstance(scene)!, hand);
        var caption = player.Stage.Note(scene.Name, 0, -300);
        caption.FontSize = 24;
        caption.Color = Color.White;
        var pictures = new List<SKBitmap>();
        while (true)
        {
            do
            {
                host.Present();
                Engine.Step(Frame);
                player.Pass(Frame);
            }
            while (!player.IsResting);
            Engine.Step(0); // letters are drawn sharp once their size has settled
            pictures.Add(GameWindow.Capture(host));
            while (player.IsNextCheck)
                player.Step();
            if (player.IsAtEnd)
                break;
            player.Step();
            caption.Text = player.Caption;
        }
        player.Stage.Close();
        var file = $"{Folder}/{scene.Name}.png";
        Save(pictures, file);
        Console.WriteLine(file);
        player.Failures.ForEach(Console.Error.WriteLine);
        return player.Failures.Count == 0;
    }

    /// <summary>At half their size. The pictures are used up.</summary>
    private static void Save(List<SKBitmap> pictures, string file)
    {
        var (width, height) = (pictures[0].Width / 2, pictures[0].Height / 2);
        var (columns, rows) = (Math.Min(Columns, pictures.Count), (pictures.Count + Columns - 1) / Columns);
        using var sheet = new SKBitmap(columns * (width + Gap) - Gap, rows * (height + Gap) - Gap);
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(SKColors.White);
        foreach (var (i, picture) in pictures.Index())
        {
            using (picture)
            using (var image = SKImage.FromBitmap(picture))
                canvas.DrawImage(
                    image, SKRect.Create(i % Columns * (width + Gap), i / Columns * (height + Gap), width, height),
                    new SKSamplingOptions(SKFilterMode.Linear));
        }
        GameWindow.Save(sheet, file);
    }
}
