global using Common;
global using Shared.StaticData;
global using Shared.StaticData.Infos;
global using Barrier = Shared.StaticData.Infos.Barrier;
