using Xunit;

// the game's statics exist once: one app after another; only programs of their own run beside them
[assembly: CollectionBehavior(CollectionBehavior.CollectionPerAssembly)]
