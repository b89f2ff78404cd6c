using Quorix;
using Quorix.Sequences;

namespace Brevant.Sequence;

/// <summary>Asks a director to play sequences, one after the other.</summary>
public record DirectorPlayParam(string DirectorName, SequencePlayParam[] SequencePlay, IFuture<bool>? Processing)
{
    /// <summary>For a single sequence, whose director is called like its file.</summary>
    public DirectorPlayParam(string fileName, IFuture<bool>? processing)
        : this(fileName, [new(fileName, null, PlayerMode.None)], processing) { }
}

public record SequencePlayParam(string FileName, IFuture<bool>? Processing, PlayerMode PlayMode);
