namespace Quorix.Pelloma;

/// Who can forbid that an archive jumps.
public interface ISkipableObserver
{
    bool IsSkipable { get; }
    bool IsSeekable { get; }
}
