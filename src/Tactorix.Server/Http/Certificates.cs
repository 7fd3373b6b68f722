/*
 * Load gives an https address its certificate with the private key and the whole collection from
 * the .pfx file, and turns the expected failures into InvalidDataExceptions that the operator can
 * act on.
 */
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Tactorix.Server.Http;

/// <summary>Loads the server's own certificate.</summary>
internal static class Certificates
{
    /// <summary>Returns the certificate that has the key, and all that the file holds, which clients need for checking it.</summary>
    /// <exception cref="InvalidDataException">Says what the operator can do.</exception>
    public static (X509Certificate2 Own, X509Certificate2Collection Chain) Load(ServerOptions options)
    {
        var file = options.Certificate;
        if (file.Length == 0)
            throw new InvalidDataException("An address with https:// needs a certificate: --certificate FILE.pfx");
        try
        {
            var all = X509CertificateLoader.LoadPkcs12Collection(File.ReadAllBytes(file), options.CertificatePassword);
            // First throws an InvalidOperationException when no certificate in the file has a key,
            // and the last catch answers that with the same advice as a wrong password.
            return (all.First(certificate => certificate.HasPrivateKey), all);
        }
        catch (Exception error) when (error is FileNotFoundException or DirectoryNotFoundException)
        {
            // Both exceptions caught here are kinds of IOException, so this catch must stay before
            // the next one. Otherwise a missing file would be reported as a missing right to read.
            throw new InvalidDataException($"There is no certificate {Path.GetFullPath(file)}", error);
        }
        catch (Exception error) when (error is UnauthorizedAccessException or IOException)
        {
            throw new InvalidDataException(
                $"{Path.GetFullPath(file)} can't be read by {Environment.UserName}, who runs this server. Give that user the right to read it.", error);
        }
        catch (Exception error) when (error is CryptographicException or InvalidOperationException)
        {
            throw new InvalidDataException(
                $"{file} can't be used. It must be a .pfx file with the certificate and its key, and TACTORIX_CERTIFICATE_PASSWORD must be its password.", error);
        }
    }
}
