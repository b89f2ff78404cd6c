namespace Brevant.Share;

/// <summary>A part of a stage object that the live may change.</summary>
public interface IInstrumentCustomData;
