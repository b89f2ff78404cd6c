namespace Brevant.Share;

/// On a thing of the stage: a part of it that the live may change.
public interface IInstrumentCustomData;
