// Who binds what scripts send needs only these names of `Brevant.EventOperations`; others of its names are also those of screens and effects.
global using BackBgm = Brevant.EventOperations.BackBgm;
global using BgFocusButton = Brevant.EventOperations.BgFocusButton;
global using EventSynopsis = Brevant.EventOperations.EventSynopsis;
global using FixedDispatch = Brevant.EventOperations.FixedDispatch;
global using MoveTalkLoad = Brevant.EventOperations.MoveTalkLoad;
global using NextStoryJump = Brevant.EventOperations.NextStoryJump;
global using SequenceStart = Brevant.EventOperations.SequenceStart;
global using SubEventTalk = Brevant.EventOperations.SubEventTalk;
