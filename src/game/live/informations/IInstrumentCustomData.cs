namespace Brevant.Share;

/// A part of a stage object that the live may change.
public interface IInstrumentCustomData;
