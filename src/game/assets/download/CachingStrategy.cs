/*
 * Maps a relative path and a version to a cache file, tells whether that file holds the version,
 * and writes it. The three strategies differ in where the version goes: nowhere, into the file
 * name, or into a header before the content. SetDownloader has to run before GetFullPath, because
 * the strategies build their paths through the downloader. WriteFile calls WriteHeader, and a
 * strategy that overrides it must keep HeaderSize and CheckExists in step with it.
 */
using System.Text;

namespace Quorix.FileDownload;

/// <summary>Where a downloader keeps a file, and how its version is known. One belongs to each downloader.</summary>
public abstract class CachingStrategy
{
    public static readonly Func<CachingStrategy> Default = () => new DefaultCachingStrategy();
    public static readonly Func<CachingStrategy> EmbeddedVersionToName = () =>
        new EmbeddedVersionToNameCachingStrategy();
    public static readonly Func<CachingStrategy> EmbeddedVersionToBody = () =>
        new EmbeddedVersionToBodyCachingStrategy();

    FileDownloader m_Downloader = null!;

    protected FileDownloader Downloader => m_Downloader;

    /// <summary>Bytes before the file's own.</summary>
    public virtual int HeaderSize => 0;

    public void SetDownloader(FileDownloader downloader) => m_Downloader = downloader;

    public abstract string GetFullPath(string relativeFilePath, string version);

    /// <summary>Finds all versions of the file in its directory.</summary>
    public abstract string GetFileNamePattern(string relativeFilePath);

    public virtual bool CheckFileName(string relativeFilePath, string fileName) => true;

    public virtual bool CheckExists(string fullPath, string version) => File.Exists(fullPath);

    /// <summary>Writes the file atomically.</summary>
    public virtual void WriteFile(string path, string version, byte[] bytes)
    {
        // The data goes to a neighbouring file first, and the move replaces the target only after
        // the writer is closed. If writing throws, an earlier file at the path stays whole.
        var temporary = path + "___tmp";
        using (var writer = new BinaryWriter(File.Create(temporary)))
        {
            WriteHeader(writer, path, version, bytes);
            writer.Write(bytes);
        }
        File.Move(temporary, path, overwrite: true);
    }

    protected virtual void WriteHeader(BinaryWriter writer, string path, string version, byte[] bytes) { }
}

/// <summary>One file for each path, whatever its version.</summary>
public class DefaultCachingStrategy : CachingStrategy
{
    public override string GetFullPath(string relativeFilePath, string version) =>
        Downloader.GetFullFilePath(relativeFilePath);

    public override string GetFileNamePattern(string relativeFilePath) => Path.GetFileName(relativeFilePath);
}

/// <summary>The version follows the file's name.</summary>
public sealed class EmbeddedVersionToNameCachingStrategy : CachingStrategy
{
    public override string GetFullPath(string relativeFilePath, string version) =>
        Downloader.GetFullFilePathWithVersion(relativeFilePath, version);

    public override string GetFileNamePattern(string relativeFilePath) => Path.GetFileName(relativeFilePath) + ".*";

    /// <summary>
    /// Compares by ordinal and includes the dot: for ui/a.png it accepts a.png.v1 but neither a.png
    /// nor A.png.v1, which a directory listing may also return.
    /// </summary>
    public override bool CheckFileName(string relativeFilePath, string fileName) =>
        fileName.StartsWith(Path.GetFileName(relativeFilePath) + ".", StringComparison.Ordinal);
}

/// <summary>The version stands in the file's first 32 bytes.</summary>
public sealed class EmbeddedVersionToBodyCachingStrategy : DefaultCachingStrategy
{
    const int Hash128ByteLength = 32;

    public override int HeaderSize => Hash128ByteLength;

    public override bool CheckExists(string fullPath, string version)
    {
        if (!File.Exists(fullPath))
            return false;
        using var file = File.OpenRead(fullPath);
        var header = new byte[Hash128ByteLength];
        // A file shorter than the header yields fewer bytes, so the comparison gives false instead
        // of an exception.
        var length = file.ReadAtLeast(header, header.Length, throwOnEndOfStream: false);
        return Encoding.UTF8.GetString(header, 0, length) == version;
    }

    protected override void WriteHeader(BinaryWriter writer, string path, string version, byte[] bytes)
    {
        var header = Encoding.UTF8.GetBytes(version);
        // Resize pads a short version with zero bytes and cuts a long one. CheckExists compares
        // the whole header, so only a version of exactly 32 UTF-8 bytes is found again.
        Array.Resize(ref header, Hash128ByteLength);
        writer.Write(header);
    }
}
