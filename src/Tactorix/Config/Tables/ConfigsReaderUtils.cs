/*
 * Converts table files and texts between gzip, Base64, UTF-8 and objects. Stored tables are
 * unzipped by UnzipBytes and then decoded by ColumnsResolver. The string variants go through the
 * byte variants, and their treatment of null or empty input differs: some return null, some an
 * empty string, and others require a value. The class keeps no state.
 */
using System.IO.Compression;
using System.Text;
using System.Text.Json;
using MessagePack;
using Tactorix.Serialization.Tables;

namespace Tactorix.Config.Tables;

/// <summary>Gzip, Base64 and text helpers of the table files.</summary>
public static class ConfigsReaderUtils
{
    /// <summary>Decodes one stored table. Throws what the file, the gzip stream or the decoder throws.</summary>
    public static T ReadXmlObjectFromZipFile<T>(string filePath)
    {
        // Outside the try, so read and unzip errors reach the caller without the log entry below.
        var bytes = UnzipBytes(ConfigsStorageManager.ReadFile(filePath))!;
        try
        {
            // A null result throws inside the try, so it is logged like a decoding error.
            return ColumnsResolver.Read<T>(bytes) ?? throw new InvalidDataException("There is no table in the file");
        }
        catch (Exception e)
        {
            Log.Error("[ConfigsReaderUtils] Cannot Deserialize to MessagePack format \n" + e + "\n JSON: " + AsJson(bytes));
            throw;
        }
    }

    private static string AsJson(byte[] bytes)
    {
        try
        {
            return MessagePackSerializer.ConvertToJson(bytes);
        }
        catch (MessagePackSerializationException e)
        {
            return e.Message; // the bytes may be no MessagePack at all, and the first error is the one to see
        }
    }

    public static T? JsonBytesToObject<T>(byte[] bytes) => JsonSerializer.Deserialize<T>(bytes);

    public static byte[]? UnzipBytes(byte[]? gzipBytes)
    {
        if (gzipBytes == null)
            return null;
        using var gzip = new GZipStream(new MemoryStream(gzipBytes), CompressionMode.Decompress);
        // The size is only a starting capacity. The stream grows if more bytes come out, so a
        // wrong value costs memory or copying but doesn't change the result.
        var plain = new MemoryStream(UnzippedSize(gzipBytes));
        gzip.CopyTo(plain);
        // GetBuffer returns the whole inner array, which is right only when it is full, and then
        // saves a copy. With room for 1000 bytes and 900 written, ToArray cuts off the unused 100.
        return plain.Length == plain.Capacity ? plain.GetBuffer() : plain.ToArray();
    }

    /// <summary>A gzip stream ends with its unzipped length; a damaged one may end with anything.</summary>
    private static int UnzippedSize(byte[] gzip)
    {
        const int mostRoom = 64 << 20;
        // A gzip stream has at least a 10-byte header and an 8-byte trailer, so anything under 18
        // bytes has no length to read.
        var size = gzip.Length < 18 ? 0 : BitConverter.ToInt32(gzip, gzip.Length - 4);
        // The limit is 64 MiB. A trailer of four FF bytes reads as -1 and becomes 0; a claim of
        // 100 MiB starts at 64 MiB.
        return Math.Clamp(size, 0, mostRoom);
    }

    public static byte[]? GetUnzipBytes(byte[]? bytes) => UnzipBytes(bytes);

    public static byte[]? GetUnzipBytes(string? text) => string.IsNullOrEmpty(text) ? null : UnzipBytes(GetBytes(text));

    public static string GetUnzipString(byte[]? bytes) => bytes == null ? "" : GetString(UnzipBytes(bytes)!);

    public static string GetUnzipString(string? text) => string.IsNullOrEmpty(text) ? "" : GetUnzipString(GetBytes(text));

    /// <summary>
    /// Needs a non-null array and lets InvalidDataException through, unlike GetTextFromZipFile.
    /// </summary>
    public static string GetUnzipStringFromBytesArray(byte[] bytes) => GetString(UnzipBytes(bytes)!);

    public static string GetUnzippedFromBase64(string text) => GetUnzipStringFromBytesArray(Convert.FromBase64String(text));

    /// <summary>
    /// The file is read before the other overload's try, so read errors are thrown rather than
    /// turned into an empty text.
    /// </summary>
    public static string GetTextFromZipFile(string filePath) => GetTextFromZipFile(ConfigsStorageManager.ReadFile(filePath));

    /// <summary>Empty, with an error in the log, when the bytes are no gzip stream.</summary>
    public static string GetTextFromZipFile(byte[] bytes)
    {
        try
        {
            return GetUnzipStringFromBytesArray(bytes);
        }
        catch (InvalidDataException)
        {
            Log.Error("Need to reload xml! cant unzip!");
            return "";
        }
    }

    public static byte[]? GetGzipBytes(byte[]? bytes)
    {
        if (bytes == null)
            return null;
        var zipped = new MemoryStream(bytes.Length / 2);
        // The gzip stream must be disposed before ToArray, since that writes its last block and
        // trailer. ToArray still works on the closed MemoryStream.
        using (var gzip = new GZipStream(zipped, CompressionMode.Compress))
            gzip.Write(bytes);
        return zipped.ToArray();
    }

    /// <summary>
    /// Empty text gives null, not a gzip stream of zero bytes.
    /// </summary>
    public static byte[]? GetGzipBytes(string? text) => string.IsNullOrEmpty(text) ? null : GetGzipBytes(GetBytes(text));

    public static string GetGzipString(byte[]? bytes) => bytes == null ? "" : GetString(GetGzipBytes(bytes)!);

    public static string GetGzipString(string? text) => string.IsNullOrEmpty(text) ? "" : GetGzipString(GetBytes(text));

    public static byte[] GetBytes(string text) => Encoding.UTF8.GetBytes(text);

    public static string GetString(byte[] bytes) => Encoding.UTF8.GetString(bytes);

    public static string EncodeTo64(string text) => Convert.ToBase64String(GetBytes(text));

    public static string DecodeFrom64(string text) => GetString(Convert.FromBase64String(text));

    /// <summary>Repairs a text whose UTF-8 bytes were read in the platform's own encoding.</summary>
    public static string StringToUtf8String(string text) => GetString(Encoding.Default.GetBytes(text));

    public static void WriteFullStream(Stream? source, Stream? destination)
    {
        ArgumentNullException.ThrowIfNull(destination);
        ArgumentNullException.ThrowIfNull(source);
        // A stream that can neither read nor write is taken as closed. This is tested before the
        // single abilities, so a closed stream gives ObjectDisposedException rather than
        // NotSupportedException.
        if (!source.CanRead && !source.CanWrite)
            throw new ObjectDisposedException(null, "Source stream closed!");
        if (!destination.CanRead && !destination.CanWrite)
            throw new ObjectDisposedException(null, "Destination stream closed!");
        if (!source.CanRead)
            throw new NotSupportedException("Source is unreadable stream!");
        if (!destination.CanWrite)
            throw new NotSupportedException("Destination is unwritable stream!");
        // Copies from the source's current position and leaves both streams open for the caller.
        source.CopyTo(destination, 4096);
    }
}
