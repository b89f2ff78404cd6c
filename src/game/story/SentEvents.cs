// These operations dispatch events of their own. Importing their whole namespace would clash with screens and effects of the same names.
global using BackBgm = Brevant.EventOperations.BackBgm;
global using BgFocusButton = Brevant.EventOperations.BgFocusButton;
global using EventSynopsis = Brevant.EventOperations.EventSynopsis;
global using FixedDispatch = Brevant.EventOperations.FixedDispatch;
global using MoveTalkLoad = Brevant.EventOperations.MoveTalkLoad;
global using NextStoryJump = Brevant.EventOperations.NextStoryJump;
global using SequenceStart = Brevant.EventOperations.SequenceStart;
global using SubEventTalk = Brevant.EventOperations.SubEventTalk;
